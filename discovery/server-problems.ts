import { Server } from './server';

/** What keeps the user from using a box, as keys of texts; none while its first check runs. */
export function problemsOf(server: Server): string[] {
  if (server.pendingConnexion) return [];
  if (!server.alive) return [server.refusesProbe ? 'PROBE_REFUSED' : 'SERVER_NOT_REACHABLE'];
  const problems = [];
  if (server.clientIncompatible) problems.push('CLIENT_INCOMPATIBLE');
  if (server.serverIncompatible) problems.push('SERVER_INCOMPATIBLE');
  return problems;
}
