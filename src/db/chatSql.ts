/**
 * The condition for the rows of one conversation. The "+" keeps SQLite from using the index on `type`, which
 * is a thousand times slower here than the one on `target`.
 */
export const conversation = 'owner = ? and target = ? and +type = ?';
/**
 * After this clause, write a `limit` as a number: with a parameter, SQLite would plan the statement anew each
 * time.
 */
export const newestFirst = 'order by rowid desc';
