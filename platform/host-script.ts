import { fileURLToPath } from 'node:url';
import { build, type Connect, type Plugin, type Rolldown } from 'vite';

/** Host applications that the page can run in. */
export type Host = 'android' | 'desktop';

/** Serves a stand-in for a host application as the page's host.js. */
export function hostStandIn(host: Host): Plugin {
  const serve: Connect.NextHandleFunction = (request, response, next) => {
    if (request.url?.split('?')[0] !== '/host.js') return next();
    hostScript(host).then((script) => {
      response.setHeader('content-type', 'text/javascript; charset=utf-8');
      response.end(script);
    }, next);
  };
  return {
    name: 'korvo:host-stand-in',
    configureServer: (server) => void server.middlewares.use(serve),
    configurePreviewServer: (server) => void server.middlewares.use(serve),
  };
}

/** A single classic script, since it has to run before the app. */
export async function hostScript(host: Host): Promise<string> {
  const entry = fileURLToPath(new URL(`./${host}/host.ts`, import.meta.url));
  const result = await build({
    configFile: false,
    publicDir: false,
    logLevel: 'warn',
    build: { write: false, minify: false, lib: { entry, formats: ['iife'], name: 'korvoHost' } },
  });
  const [{ output }] = result as Rolldown.RolldownOutput[] as [Rolldown.RolldownOutput];
  return output[0].code;
}
