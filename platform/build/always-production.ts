import type { Plugin } from 'vite';

/**
 * Builds the app for people whatever NODE_ENV says. Somebody may have set it to "development", and so does Vite when it
 * loads one of our files: the app would be larger and slower.
 */
export const alwaysProduction = (): Plugin => ({
  name: 'korvo:always-production',
  apply: 'build',
  config() {
    process.env.NODE_ENV = 'production';
  },
});
