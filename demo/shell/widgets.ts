import { Broadcaster, NativeBridge } from '../../src/platform/native-bridge';
import { SqlDatabase, SqlDatabases } from '../../src/platform/sql-databases';
import { device } from './vault';

/** Sends messages to the page that simulates the home screen. */
const homeScreen = new BroadcastChannel('demo-home-screen');

/** Runs SQL statements in the demo home, which has a SQLite database for each phone. */
export class DemoSqlDatabases implements SqlDatabases {
  async open(name: string): Promise<SqlDatabase> {
    return {
      async executeSql(statement, values = []) {
        const body = JSON.stringify({ device, name, statement, values });
        const answer = await fetch('/demo/sql', { method: 'POST', body });
        if (!answer.ok) throw new Error((await answer.json()).description);
        return answer.json();
      },
    };
  }
}

export class DemoBroadcaster implements Broadcaster {
  async fireNativeEvent(name: string, data: object): Promise<void> {
    console.debug('native event', name, JSON.stringify(data));
  }
}

/** The native code for the watch and the home screen. Other calls are passed on to `others`. */
export const withWidgets = (others: NativeBridge): NativeBridge => ({
  exec(success, failure, service, action, values) {
    const name = `${service}.${action}`;
    if (name === 'TavrinoWatch.isPaired') success(localStorage['demo-watch'] ?? 'false');
    else if (name === 'TavrinoWidgetsPlugin.changeStatus') homeScreen.postMessage(values[0]);
    else others.exec(success, failure, service, action, values);
  },
});
