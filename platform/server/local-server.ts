import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { fileURLToPath } from 'node:url';
import { type Connect, type Plugin, runnerImport } from 'vite';

import { FRONT_PATH } from '../../src/content/settings.ts';

type Site = typeof import('./site');

const SITE = fileURLToPath(new URL('./site.ts', import.meta.url));

/** Simulates the maker's server, in addition to serving the page's files. */
export function localServer(): Plugin {
  return {
    name: 'korvo:local-server',
    configureServer(server) {
      process.env.KORVO_DATA ||= join(server.config.root, '.data/development');
      // Loaded for each request, so that changes of the server apply at once.
      server.middlewares.use(answering(() => server.ssrLoadModule(SITE) as Promise<Site>));
    },
    async configurePreviewServer(server) {
      const { module } = await runnerImport<Site>(SITE);
      server.middlewares.use(answering(async () => module));
    },
  };
}

function answering(site: () => Promise<Site>): Connect.NextHandleFunction {
  return (incoming, outgoing, next) => {
    site()
      .then(({ answer }) => answer(toRequest(incoming)))
      .then((response) => {
        if (response) return send(response, outgoing);
        // The front page is the same file as the app.
        if (incoming.url?.split(/[?#]/)[0] === FRONT_PATH) incoming.url = incoming.url.replace(FRONT_PATH, '/');
        next();
      })
      .catch(next);
  };
}

function toRequest(incoming: IncomingMessage): Request {
  const { method = 'GET', headers, url = '/' } = incoming;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  return new Request(`http://${headers.host}${url}`, {
    method,
    headers: Object.entries(headers).map(([name, value]): [string, string] => [name, String(value)]),
    ...(hasBody && { body: Readable.toWeb(incoming) as ReadableStream, duplex: 'half' }),
  });
}

async function send(response: Response, outgoing: ServerResponse): Promise<void> {
  outgoing.statusCode = response.status;
  outgoing.setHeaders(response.headers);
  outgoing.end(Buffer.from(await response.arrayBuffer()));
}
