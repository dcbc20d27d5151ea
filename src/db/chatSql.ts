/**
 * The rows of one conversation. Without the "+" SQLite takes the index on `type` and walks every message of that
 * kind, which is a thousand times slower than the index on `target`.
 */
export const conversation = 'owner = ? and target = ? and +type = ?';
export const newestFirst = 'order by rowid desc';
