import { existsSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join, resolve } from 'node:path';
import { Readable } from 'node:stream';
import { fileURLToPath } from 'node:url';
import { type Connect, type Plugin, runnerImport } from 'vite';

type Site = typeof import('./site');

const SITE = fileURLToPath(new URL('./site.ts', import.meta.url));

/** Simulates the maker's server, in addition to serving the page's files. */
export function localServer(): Plugin {
  return {
    name: 'korvo:local-server',
    configureServer(server) {
      process.env.KORVO_DATA ||= join(server.config.root, '.data/development');
      // Loaded for each request, so that changes of the server apply at once.
      const site = () => server.ssrLoadModule(SITE) as Promise<Site>;
      server.middlewares.use(answering(site));
      return () => void server.middlewares.use(explaining(site, server.config.root));
    },
    async configurePreviewServer(server) {
      const { module } = await runnerImport<Site>(SITE);
      const site = async () => module;
      server.middlewares.use(answering(site));
      const { root, build } = server.config;
      return () => void server.middlewares.use(explaining(site, resolve(root, build.outDir)));
    },
  };
}

/** Other pages on this machine can't show the app in a frame, where they could lead a person's taps. */
const OWN_FRAMES = "frame-ancestors 'self'";

/** Answers the requests that aren't for files. */
export function answering(site: () => Promise<Site>): Connect.NextHandleFunction {
  return (incoming, outgoing, next) => {
    outgoing.setHeader('content-security-policy', OWN_FRAMES);
    const respond = async ({ answer, builtPageOf }: Site) => {
      const request = toRequest(incoming);
      if (!request) return outgoing.writeHead(400).end();
      const response = await answer(request);
      if (response) return send(response, outgoing);
      const address = new URL(request.url);
      const file = builtPageOf(address);
      if (file) incoming.url = file + address.search;
      next();
    };
    site().then(respond).catch(next);
  };
}

/** Shows a page in place of an empty error when a person opens an address that doesn't exist. */
function explaining(site: () => Promise<Site>, folder: string): Connect.NextHandleFunction {
  return (incoming, outgoing, next) => {
    const { url = '/', headers, method } = incoming;
    const isPage = method === 'GET' && headers.accept?.includes('text/html');
    if (!isPage || (/^\/[^?#]*\.html/.test(url) && existsSync(join(folder, url.split(/[?#]/)[0]!)))) return next();
    site()
      .then(({ missingPage }) => send(missingPage(toRequest(incoming)!), outgoing))
      .catch(next);
  };
}

/** Nothing for what no browser sends, such as a host with a space. */
function toRequest(incoming: IncomingMessage): Request | undefined {
  const { method = 'GET', headers, url = '/' } = incoming;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  try {
    return new Request(`http://${headers.host}${url}`, {
      method,
      headers: Object.entries(headers).map(([name, value]): [string, string] => [name, String(value)]),
      ...(hasBody && { body: Readable.toWeb(incoming) as ReadableStream, duplex: 'half' }),
    });
  } catch {
    return undefined;
  }
}

async function send(response: Response, outgoing: ServerResponse): Promise<void> {
  outgoing.statusCode = response.status;
  outgoing.setHeaders(response.headers);
  outgoing.end(Buffer.from(await response.arrayBuffer()));
}
