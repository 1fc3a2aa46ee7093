import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));

/** An error that the developer can fix: only its message is printed, without a stack. */
export function failure(sentence) {
  return Object.assign(new Error(sentence), { sentence });
}

/** Runs npm and returns whether it succeeded. */
export function npm(args, env = process.env) {
  const path = process.env.npm_execpath;
  const { status } = path
    ? spawnSync(process.execPath, [path, ...args], { cwd: ROOT, env, stdio: 'inherit' })
    : spawnSync('npm', args, { cwd: ROOT, env, stdio: 'inherit', shell: process.platform === 'win32' });
  return status === 0;
}

/** Installs the packages of the lock file, unless they are installed already. */
export function installPackages() {
  if (installedAsLocked()) return;
  console.log('Installing packages …');
  if (!npm(['ci', '--include=dev', '--loglevel=error'])) {
    throw failure('The packages could not be installed. "npm ci" tells more.');
  }
}

/** npm stores a list of installed packages in `node_modules`, in the format of the lock file. */
function installedAsLocked() {
  const wanted = packagesIn('package-lock.json');
  const present = packagesIn('node_modules/.package-lock.json');
  return Object.entries(wanted).every(
    // Optional packages are mostly for other platforms.
    ([path, { version, optional }]) => path === '' || optional || present[path]?.version === version,
  );
}

function packagesIn(lockFile) {
  try {
    return JSON.parse(readFileSync(`${ROOT}${lockFile}`, 'utf8')).packages;
  } catch {
    return {};
  }
}
