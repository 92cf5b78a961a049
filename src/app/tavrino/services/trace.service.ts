/*
 * Prints messages to the console, all through `console.log`, so the severity shows only as a word
 * in front of the text; further arguments are passed on unchanged, which keeps objects
 * inspectable.
 */
import { Injectable } from '@angular/core';

/** Writes log lines for support, in production builds too. */
@Injectable({ providedIn: 'root' })
export class TraceService {
  error(message: string, ...optionalParams: unknown[]): void {
    console.log(`ERROR: ${message}`, ...optionalParams);
  }

  info(message: string, ...optionalParams: unknown[]): void {
    console.log(`INFO: ${message}`, ...optionalParams);
  }

  debug(message: string, ...optionalParams: unknown[]): void {
    console.log(`DEBUG: ${message}`, ...optionalParams);
  }

  warn(message: string, ...optionalParams: unknown[]): void {
    console.log(`WARN: ${message}`, ...optionalParams);
  }
}
