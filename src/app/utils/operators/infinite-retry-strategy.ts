import { Observable, timer } from 'rxjs';

/** For `retry({ delay })`: retries endlessly, with pauses of at most `maxDuration` milliseconds. */
export function infiniteRetryStrategy(maxDuration: number, retryDelay?: () => number) {
  return (error: unknown, retryCount: number): Observable<number> => {
    const wait = Math.min(retryDelay?.() ?? retryCount - 1, maxDuration);
    console.log(`Connection error: ${error}. Retrying in ${wait / 1000}s`);
    return timer(wait);
  };
}
