import react from '@vitejs/plugin-react';
import { build, type Plugin, type ResolvedConfig } from 'vite';
import { fontPreload } from './font-preload.ts';
import { noticesWithoutApp } from './notices-without-app.ts';
import { policyOfPage } from './page-policy.ts';
import { pageScripts } from './page-scripts.ts';

/**
 * Builds web.html, the page of the public site, after the app. In one build both would share chunks, which makes the
 * app's first screen larger. Its files are named from the root, since it is served at addresses of any depth.
 */
export function webPage(): Plugin {
  let app: ResolvedConfig;
  return {
    name: 'korvo:web-page',
    apply: 'build',
    configResolved(config) {
      app = config;
    },
    async writeBundle() {
      await build({
        root: app.root,
        mode: app.mode,
        configFile: false,
        logLevel: app.logLevel,
        base: '/',
        plugins: [
          react(),
          policyOfPage(),
          pageScripts(),
          noticesWithoutApp(),
          fontPreload('schibsted-grotesk-latin-wght-normal.woff2'),
        ],
        build: {
          target: app.build.target,
          outDir: app.build.outDir,
          emptyOutDir: false,
          copyPublicDir: false,
          assetsInlineLimit: app.build.assetsInlineLimit,
          modulePreload: app.build.modulePreload,
          reportCompressedSize: false,
          chunkSizeWarningLimit: app.build.chunkSizeWarningLimit,
          rolldownOptions: { input: { web: 'web.html' } },
        },
      });
    },
  };
}
