/**
 * The rows of one conversation. Without the "+" SQLite takes the index on `type` and walks every message of that
 * kind, which is a thousand times slower than the index on `target`.
 */
export const conversation = 'owner = ? and target = ? and +type = ?';
/** Write the number behind `limit` into the statement: with a parameter there, SQLite plans it anew each time. */
export const newestFirst = 'order by rowid desc';
