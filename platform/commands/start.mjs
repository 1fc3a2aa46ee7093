import { fileURLToPath } from 'node:url';
import { APP_ADDRESS, APP_PORT, HOST } from '../address.mjs';
import { keepRunning } from './keep-running.mjs';
import { isPortFree, portHolder } from './port-holder.mjs';
import { failure, installPackages, npm } from './tools.mjs';

/** Builds and serves the app: npm start, optionally with a simulated host: npm start -- --android (or --desktop). */
const mode = ['android', 'desktop'].find((host) => process.argv.includes(`--${host}`)) ?? 'production';

// Checked before the build, which would delete the files of a running app.
if (await isPortFree(HOST, APP_PORT)) await serve();
else {
  const holder = portHolder(APP_PORT);
  if (await isOurApp()) {
    console.log(`Korvo Ruv already runs at ${APP_ADDRESS}\nTo start it anew, end ${holder ?? 'it first'}`);
  } else {
    throw failure(
      `Port ${APP_PORT} is taken by ${holder ?? 'another program'}.\n` +
        'Korvo Ruv always uses this port, since the browser finds your projects by it. End that program and start again.',
    );
  }
}

async function serve() {
  endWithNpm();
  installPackages();
  if (!npm(['run', '--silent', 'build', '--', '--mode', mode, '--logLevel', 'warn'])) {
    throw failure('The app could not be built.');
  }
  const server = fileURLToPath(new URL('serve.mjs', import.meta.url));
  process.exitCode = await keepRunning(server, [mode], () => console.log(`\nKorvo Ruv runs at ${APP_ADDRESS}`));
}

/** When npm is told to end, it only ends the shell in which this program runs. */
function endWithNpm() {
  const shell = process.ppid;
  setInterval(() => process.ppid === shell || process.exit(), 1000).unref();
}

async function isOurApp() {
  try {
    const session = await fetch(`${APP_ADDRESS}api/korvo/me`, { signal: AbortSignal.timeout(3000) });
    return 'authenticated' in (await session.json());
  } catch {
    return false;
  }
}
