export type SqlValue = string | number | null;

export interface SqlDatabase {
  /** Runs one statement, with a value for each of its question marks, and gives its rows. */
  executeSql<Row>(statement: string, values?: SqlValue[]): Promise<Row[]>;
}

/** The databases that the app shares with its extensions on the phone. Null outside a phone. */
export abstract class SqlDatabases {
  abstract open(name: string): Promise<SqlDatabase>;
}
