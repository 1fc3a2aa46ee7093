import type { Plugin } from 'vite';
import { siteOriginOf } from './site-origin.ts';

type Policy = Record<string, readonly string[]>;

/** What the page may load and whom it may talk to. */
export function pagePolicy(siteOrigin: string): Policy {
  const pictures = ["'self'", 'data:', 'blob:', 'https:'];
  return {
    'default-src': ["'self'"],
    'script-src': ["'self'"],
    'style-src': ["'self'", "'unsafe-inline'"],
    'img-src': pictures,
    'media-src': pictures,
    'frame-src': ["'self'", 'data:', 'blob:'],
    'connect-src': ["'self'", siteOrigin],
    'object-src': ["'none'"],
    'base-uri': ["'self'"],
    'form-action': ["'none'"],
  };
}

/** The development server writes scripts into the page and talks to it over a socket. */
export function developmentPolicy(siteOrigin: string): Policy {
  const policy = pagePolicy(siteOrigin);
  return {
    ...policy,
    'script-src': ["'self'", "'unsafe-inline'"],
    'worker-src': ["'self'", 'blob:'],
    'connect-src': ["'self'", 'ws:', siteOrigin],
  };
}

/**
 * The policy stands in the page and not in a header: a header would also bind the workers, which compile the decoders
 * of PDF pictures.
 */
export function policyOfPage(): Plugin {
  let policy: Policy = {};
  return {
    name: 'korvo:page-policy',
    configResolved(config) {
      policy = (config.command === 'build' ? pagePolicy : developmentPolicy)(siteOriginOf(config));
    },
    transformIndexHtml: () => [
      {
        tag: 'meta',
        attrs: { 'http-equiv': 'Content-Security-Policy', content: policyText(policy) },
        injectTo: 'head-prepend',
      },
    ],
  };
}

function policyText(policy: Policy): string {
  return Object.entries(policy)
    .map(([directive, sources]) => [directive, ...sources].join(' '))
    .join('; ');
}
