import { Server } from './server';

/** Translation keys of the reasons why a box can't be used; none during its first check. */
export function problemsOf(server: Server): string[] {
  if (server.pendingConnexion) return [];
  if (!server.alive) return [server.refusesProbe ? 'PROBE_REFUSED' : 'SERVER_NOT_REACHABLE'];
  const problems = [];
  if (server.clientIncompatible) problems.push('CLIENT_INCOMPATIBLE');
  if (server.serverIncompatible) problems.push('SERVER_INCOMPATIBLE');
  return problems;
}
