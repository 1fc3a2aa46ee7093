import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { APP_PORT, DEVELOPMENT_PORT, HOST } from './platform/address.mjs';
import { alwaysProduction } from './platform/build/always-production.ts';
import { firstPicture } from './platform/build/first-picture.ts';
import { fontPreload } from './platform/build/font-preload.ts';
import { LICENCES_FILE, licences } from './platform/build/licences.ts';
import { noticesWithoutApp, OLDEST_BROWSERS } from './platform/build/notices-without-app.ts';
import { policyOfPage } from './platform/build/page-policy.ts';
import { pageScripts } from './platform/build/page-scripts.ts';
import { pdfFiles } from './platform/build/pdf-files.ts';
import { SCRIPT_GROUPS } from './platform/build/script-groups.ts';
import { siteOriginCheck } from './platform/build/site-origin.ts';
import { sizeReport } from './platform/build/size-report.ts';
import { webPage } from './platform/build/web-page.ts';
import { dictionaryFiles } from './platform/dictionary/serve-dictionary.ts';
import { hostStandIn } from './platform/host-script.ts';
import { localServer } from './platform/server/local-server.ts';

/** Pages that share only their styles with the app. */
const STANDING_ALONE = { 'legal-line': 'plexa/juvra-line/index.html' };

const PICTURE = /\.(png|jpe?g|gif|webp|avif|svg)$/;

/**
 * Mode "pieces" builds the page with all shared components, which isn't shipped. Modes "android" and "desktop" simulate
 * that host.
 */
export default defineConfig(({ mode }) => ({
  // Relative, because the Android app serves the page from a folder.
  base: './',
  // Unknown addresses return an error instead of the app.
  appType: 'mpa',
  plugins: [
    alwaysProduction(),
    react(),
    siteOriginCheck(),
    policyOfPage(),
    (mode === 'android' || mode === 'desktop') && hostStandIn(mode),
    pageScripts(),
    noticesWithoutApp(),
    firstPicture(),
    pdfFiles(),
    licences(),
    fontPreload('schibsted-grotesk-latin-wght-normal.woff2'),
    sizeReport('index', Object.keys(STANDING_ALONE)),
    mode !== 'pieces' && webPage(),
    dictionaryFiles(),
    localServer(),
  ],
  server: {
    host: HOST,
    port: DEVELOPMENT_PORT,
    strictPort: true,
    // The first ones are what Vite denies by itself.
    fs: { deny: ['.env', '.env.*', '*.{crt,pem}', '**/.git/**', '**/.data/**'] },
    watch: { ignored: ['**/.data/**', '**/dictionary.local/**'] },
  },
  preview: { host: HOST, port: APP_PORT, strictPort: true },
  build: {
    target: OLDEST_BROWSERS,
    // The page's policy only allows data URLs for pictures.
    assetsInlineLimit: (file) => (PICTURE.test(file) ? undefined : false),
    modulePreload: { polyfill: false },
    license: { fileName: LICENCES_FILE },
    // Our own report shows the relevant sizes.
    reportCompressedSize: false,
    chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
    rolldownOptions: {
      // A first build also makes the dictionary. And what loads when is decided by the groups below.
      checks: { pluginTimings: false, ineffectiveDynamicImport: false },
      input: mode === 'pieces' ? ['pieces.html', 'bench/project.html'] : { index: 'index.html', ...STANDING_ALONE },
      output: mode === 'pieces' ? {} : { codeSplitting: { groups: SCRIPT_GROUPS } },
    },
  },
}));
