/*
 * Stores widget records as JSON rows in a local table, keyed by serial number, and tells native
 * code about changes. Statements go through run, which opens the database on first use and keeps
 * the promise for later calls. A write waits for its SQL statement, then hands the event to fire
 * without waiting for it. Callers therefore depend on the database, but not on the native side.
 */
import { Injectable } from '@angular/core';
import { announceWidgets } from '../../../../plugins/varko-tavrino-widgetplugin/tavrino-widgets-plugin';
import { Broadcaster } from '../../../platform/native-bridge';
import { SqlDatabase, SqlDatabases, SqlValue } from '../../../platform/sql-databases';
import { WidgetRecord } from './widget-record';

/** Name of the database, which native code uses too. */
const DATABASE = 'widgets.db';

/** The table shared with the home screen, with a row for each box. Native code is notified of each change. */
@Injectable({ providedIn: 'root' })
export class WidgetTable {
  /**
   * Holds the promise rather than the database, so calls that arrive during the opening share one
   * attempt.
   */
  private database?: Promise<SqlDatabase>;

  constructor(
    private readonly databases: SqlDatabases,
    private readonly broadcaster: Broadcaster,
  ) {}

  /** Undefined if the box has no row or an unreadable one. */
  async read(serial: string): Promise<WidgetRecord | undefined> {
    const [row] = await this.run<{ json_data: string }>(
      'SELECT json_data FROM tbl_widgets WHERE serial = ?',
      [serial],
    );
    // Guards the parsing alone: a failed query rejects, while broken JSON is logged and gives
    // undefined.
    try {
      return row && JSON.parse(row.json_data);
    } catch (error) {
      console.error(error);
      return undefined;
    }
  }

  async write(record: WidgetRecord): Promise<void> {
    const { name, serialNumber, buttons } = record;
    if (buttons.length) {
      const item = [name, JSON.stringify(record), serialNumber];
      // Serial is UNIQUE, so REPLACE drops the box's former row instead of adding a second one.
      await this.run('REPLACE INTO tbl_widgets (title, json_data, serial) VALUES (?,?,?)', item);
      void this.fire('addHomeTrigger', item);
    } else {
      await this.run('DELETE FROM tbl_widgets WHERE serial = ?', [serialNumber]);
      void this.fire('removeHomeTrigger', serialNumber);
    }
  }

  async serials(): Promise<string[]> {
    const rows = await this.run<{ serial: string }>('SELECT * FROM tbl_widgets');
    return rows.map(({ serial }) => serial);
  }

  async remove(serials: string[]): Promise<void> {
    // Two serials give '?,?'. An empty list gives '', which skips the statement but still
    // announces.
    const marks = serials.map(() => '?').join();
    if (marks) await this.run(`DELETE FROM tbl_widgets WHERE serial IN (${marks})`, serials);
    announceWidgets();
    for (const serial of serials) await this.fire('removeHomeTrigger', serial);
  }

  /**
   * Catches a failed event, since write doesn't await the result, and announces in either case.
   */
  private async fire(event: string, item: unknown): Promise<void> {
    try {
      await this.broadcaster.fireNativeEvent(event, { item });
    } catch (error) {
      console.error(error);
    }
    announceWidgets();
  }

  private async run<Row>(statement: string, values?: SqlValue[]): Promise<Row[]> {
    // A failed opening is forgotten, so the next call tries again instead of getting the same
    // rejection.
    this.database ??= this.open().catch((error) => {
      this.database = undefined;
      throw error;
    });
    return (await this.database).executeSql<Row>(statement, values);
  }

  private async open(): Promise<SqlDatabase> {
    const database = await this.databases.open(DATABASE);
    await database.executeSql(
      'CREATE TABLE IF NOT EXISTS tbl_widgets (title TEXT, json_data TEXT, serial TEXT UNIQUE)',
    );
    return database;
  }
}
