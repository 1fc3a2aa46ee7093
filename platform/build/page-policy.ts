import type { Plugin } from 'vite';
import { siteOriginOf } from './site-origin.ts';

type Policy = Record<string, readonly string[]>;

/** The content security policy of the page. */
function pagePolicy(siteOrigin: string): Policy {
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

/** The development server needs inline scripts and a socket. */
function developmentPolicy(siteOrigin: string): Policy {
  const policy = pagePolicy(siteOrigin);
  return {
    ...policy,
    'script-src': ["'self'", "'unsafe-inline'"],
    'worker-src': ["'self'", 'blob:'],
    'connect-src': ["'self'", 'ws:', siteOrigin],
  };
}

/**
 * The policy is in the page instead of a header, since a header would also apply to workers, which compile the decoders
 * for PDF pictures.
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
