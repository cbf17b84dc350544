/*
 * Names one item by its group and id, compared by value.
 */
namespace Qvam;

public record struct DownloaderOrder(int Group, int Id);
