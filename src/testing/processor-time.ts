/** The milliseconds that this process has computed so far. On a busy machine the clock would count the others, too. */
export function processorTime(): number {
  const { user, system } = process.cpuUsage();
  return (user + system) / 1000;
}
