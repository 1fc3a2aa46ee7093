import react from '@vitejs/plugin-react';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { pdfFiles } from './platform/build/pdf-files.ts';
import { findBrowser } from './platform/commands/browser.mjs';

/** So long that on a busy machine only a test that hangs fails by it. */
const timeout = 180_000;
const patience = { testTimeout: timeout, hookTimeout: timeout, expect: { poll: { timeout: 60_000 } } };
/** The same for `vi.waitFor`, which has no option here. */
const PATIENT_WAITING = 'src/testing/patience.ts';

/** `*.test.ts` runs in Node, `*.test.tsx` in a real browser. */
export default defineConfig({
  test: {
    // Vitest reads this one only here, not in a project.
    browser: { connectTimeout: timeout },
    projects: [
      {
        test: {
          name: 'unit',
          include: ['{src,platform,bench,books}/**/*.test.ts'],
          environment: 'node',
          globalSetup: 'platform/server/database/test-databases.ts',
          css: true,
          setupFiles: [PATIENT_WAITING],
          ...patience,
        },
      },
      {
        plugins: [react(), pdfFiles()],
        // If Vite found one of these only while tests run, it would load all of them again, and React's hooks fail with two copies.
        optimizeDeps: {
          include: [
            'react',
            'react-dom',
            'react-dom/client',
            'react/jsx-dev-runtime',
            'fflate',
            'idb',
            'pdfjs-dist/legacy/build/pdf.mjs',
            'zustand',
            'zustand/shallow',
            'zustand/vanilla',
          ],
        },
        test: {
          name: 'browser',
          setupFiles: ['src/testing/prompt-react.ts', PATIENT_WAITING],
          ...patience,
          include: ['{src,platform}/**/*.test.tsx'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findBrowser() } }),
            instances: [{ browser: 'chromium', viewport: { width: 412, height: 900 } }],
          },
        },
      },
    ],
  },
});
