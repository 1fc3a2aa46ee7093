const logged = new Set<string>();

/**
 * Writes an unexpected error to the log, each one once. Only errors of the system and the database have a code, and show
 * their message: others may quote what a person has written.
 */
export function logFault(error: unknown): void {
  const { name, code, message, stack } = error as Error & { code?: string };
  const places = String(stack).match(/^\s+at .*/gm) ?? [];
  const report = [code ? `${code}: ${message}` : name, ...places.slice(0, 4)].join('\n');
  if (logged.has(report)) return;
  logged.add(report);
  console.error(`${new Date().toISOString()} The server has a fault. ${report}`);
}
