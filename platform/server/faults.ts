/** When each fault was last seen. */
const seen = new Map<string, number>();
/** A fault that hasn't been seen for so long had ended. */
const PAUSE = 60_000;

/**
 * Writes an unexpected error to the log, once for as long as it goes on. Only errors of the system and the database have a
 * code, and show their message: others may quote what a person has written.
 */
export function logFault(error: unknown): void {
  const { name, code, message, stack } = error as Error & { code?: string };
  const places = String(stack).match(/^\s+at .*/gm) ?? [];
  const report = [code ? `${code}: ${message}` : name, ...places.slice(0, 4)].join('\n');
  const now = Date.now();
  const hasEnded = now - (seen.get(report) ?? 0) > PAUSE;
  seen.set(report, now);
  if (hasEnded) console.error(`${new Date(now).toISOString()} The server has a fault. ${report}`);
}
