import { Properties } from '../box/home';
import { SIMULATED_FAULT } from './faults';
import { list, record } from '../rules/operation';

export interface LogEntry {
  at: string;
  box: string;
  /** User name sent with the request, whether the login is valid or not; null for none. */
  login: string | null;
  method: string;
  path: string;
  query: Record<string, string>;
  body?: unknown;
  status: number;
  /** The reason if the box refused the request. */
  refused?: string;
  milliseconds: number;
}

const MOST = 5000;
const SECRET_OPERATION = /\/operations\/(arm|disarm|armZone|disarmZone|checkCode|\w*password)$/i;
const SECRET_NAME = /password|token|code$/i;

/** Logs all requests to the boxes, without passwords and codes. */
export class RequestLog {
  entries: LogEntry[] = [];
  /** Requests that a box refused, except for faults set by tests. Clearing the log keeps them. */
  readonly refusals: LogEntry[] = [];

  add(entry: LogEntry): void {
    const kept = { ...entry, body: withoutSecrets(entry.path, entry.body) };
    this.entries.push(kept);
    const isRefused = kept.refused && kept.refused !== SIMULATED_FAULT;
    if (isRefused && this.refusals.length < MOST) this.refusals.push(kept);
    if (this.entries.length > MOST) this.entries.splice(0, MOST / 10);
  }

  clear(): void {
    this.entries = [];
  }
}

function withoutSecrets(path: string, body: unknown): unknown {
  if (SECRET_OPERATION.test(path)) return 'secret';
  if (/\/properties\//.test(path) && SECRET_NAME.test(path)) return 'secret';
  return clean(body);
}

function clean(value: unknown): unknown {
  if (list(value)) return value.map(clean);
  if (!record(value)) return value;
  const cleaned: Properties = {};
  for (const [name, inner] of Object.entries(value)) {
    cleaned[name] = SECRET_NAME.test(name) ? 'secret' : clean(inner);
  }
  return cleaned;
}
