import type { Database, SqlJsStatic, SqlValue } from 'sql.js';

export interface SqlCommand {
  device: string;
  name: string;
  statement: string;
  values?: SqlValue[];
}

let sqlite: Promise<SqlJsStatic> | undefined;

/** The SQLite databases of the simulated phones. */
export class PhoneDatabases {
  private readonly databases = new Map<string, Database>();

  async run({ device, name, statement, values }: SqlCommand): Promise<object[]> {
    const { Database } = await (sqlite ??= import('sql.js').then((loaded) => loaded.default()));
    const key = `${device}/${name}`;
    if (!this.databases.has(key)) this.databases.set(key, new Database());
    const prepared = this.databases.get(key)!.prepare(statement, values);
    try {
      const rows = [];
      while (prepared.step()) rows.push(prepared.getAsObject());
      return rows;
    } finally {
      prepared.free();
    }
  }

  close(): void {
    for (const database of this.databases.values()) database.close();
    this.databases.clear();
  }
}
