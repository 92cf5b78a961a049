export type SqlValue = string | number | null;

export interface SqlDatabase {
  /** Runs one statement, with a value for each question mark, and returns its rows. */
  executeSql<Row>(statement: string, values?: SqlValue[]): Promise<Row[]>;
}

/** Databases shared with native code, such as the phone's home-screen buttons. Null outside a phone. */
export abstract class SqlDatabases {
  abstract open(name: string): Promise<SqlDatabase>;
}
