import { fileURLToPath } from 'node:url';
import { build, type Connect, type Plugin, type Rolldown } from 'vite';

/** Puts the Android stand-in behind the host's door of the page. */
export function androidStandIn(): Plugin {
  const serve: Connect.NextHandleFunction = (request, response, next) => {
    if (request.url?.split('?')[0] !== '/host.js') return next();
    androidScript().then((script) => {
      response.setHeader('content-type', 'text/javascript; charset=utf-8');
      response.end(script);
    }, next);
  };
  return {
    name: 'korvo:android-stand-in',
    configureServer: (server) => void server.middlewares.use(serve),
    configurePreviewServer: (server) => void server.middlewares.use(serve),
  };
}

/** One classic script: it has to run before the app. */
export async function androidScript(): Promise<string> {
  const entry = fileURLToPath(new URL('./host.ts', import.meta.url));
  const result = await build({
    configFile: false,
    publicDir: false,
    logLevel: 'warn',
    build: { write: false, minify: false, lib: { entry, formats: ['iife'], name: 'korvoAndroidHost' } },
  });
  const [{ output }] = result as Rolldown.RolldownOutput[] as [Rolldown.RolldownOutput];
  return output[0].code;
}
