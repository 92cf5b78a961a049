import { Injectable } from '@angular/core';

/** The host app's version and the oldest box it accepts, and whether a box is compatible. */
@Injectable({ providedIn: 'root' })
export class CompatibilityService {
  clientVersion = '';
  /** The oldest box software that the host accepts. */
  minServerVersion = '';
  /** The terms of use that the user must have accepted. */
  gcuVersion = '';

  checkMinServerVersionForClient(currentServerVersion?: string): boolean {
    return isAtLeast(currentServerVersion, this.minServerVersion);
  }

  checkMinClientVersionForServer(requiredClientVersion?: string): boolean {
    return isAtLeast(this.clientVersion, requiredClientVersion);
  }
}

function isAtLeast(version?: string, required?: string): boolean {
  return !!version && !!required && versionCompare(version, required) !== -1;
}

/** Compares the first three parts and ignores endings such as -SNAPSHOT: 1, 0, -1, or NaN for other texts. */
export function versionCompare(first: string, second: string): number {
  const [one, other] = [first, second].map((version) =>
    version
      .split('.')
      .slice(0, 3)
      .map((part) => part.split('-')[0]),
  );
  if (![...one, ...other].every((part) => /^\d+$/.test(part))) return NaN;
  for (let i = 0; i < 3; i++) {
    const difference = Number(one[i] ?? 0) - Number(other[i] ?? 0);
    if (difference) return Math.sign(difference);
  }
  return 0;
}

/** Negative when the first is older, 0 when both are equal; 1.5 equals 1.5.0. */
export function cmpSimpleVersions(first: string, second: string): number {
  if (!first || !second) return -1;
  const [one, other] = [first, second].map((version) => version.replace(/(\.0+)+$/, '').split('.'));
  for (let i = 0; i < Math.min(one.length, other.length); i++) {
    const difference = parseInt(one[i], 10) - parseInt(other[i], 10);
    if (difference) return difference;
  }
  return one.length - other.length;
}
