import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync, readlinkSync } from 'node:fs';
import { createServer } from 'node:net';

/** Whether the port is unused. */
export function isPortFree(host, port) {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, host, () => probe.close(() => resolve(true)));
  });
}

/** The process that uses the port, as "process 4711: node server.js"; undefined if the system doesn't tell. */
export function portHolder(port) {
  try {
    if (process.platform === 'linux') {
      const id = listeningProcess(port);
      return id && `process ${id}: ${readFileSync(`/proc/${id}/cmdline`, 'utf8').replaceAll('\0', ' ').trim()}`;
    }
    const [id] = execFileSync('lsof', ['-ti', `tcp:${port}`, '-sTCP:LISTEN'], { encoding: 'utf8' }).split('\n');
    return id && `process ${id}: ${execFileSync('ps', ['-o', 'command=', '-p', id], { encoding: 'utf8' }).trim()}`;
  } catch {
    return undefined;
  }
}

/** Reads Linux' list of sockets from files, so that no other program is needed. */
function listeningProcess(port) {
  const listening = '0A';
  const hexPort = port.toString(16).toUpperCase().padStart(4, '0');
  const sockets = ['tcp', 'tcp6']
    .flatMap((list) => readable(() => readFileSync(`/proc/net/${list}`, 'utf8').trim().split('\n'), []))
    .map((row) => row.trim().split(/\s+/))
    .filter(([, address, , state]) => address?.endsWith(`:${hexPort}`) && state === listening)
    .map((fields) => `socket:[${fields[9]}]`);
  return readdirSync('/proc').find((id) => /^\d+$/.test(id) && openFiles(id).some((file) => sockets.includes(file)));
}

function openFiles(id) {
  const folder = `/proc/${id}/fd`;
  return readable(() => readdirSync(folder), []).map((file) => readable(() => readlinkSync(`${folder}/${file}`), ''));
}

/** Processes may end meanwhile, and some belong to other users. */
function readable(read, otherwise) {
  try {
    return read();
  } catch {
    return otherwise;
  }
}
