/** Only this machine can reach the servers. */
export const HOST = '127.0.0.1';

/** A browser keeps projects by host and port, so the app's address never changes. */
export const APP_PORT = 5870;
export const DEVELOPMENT_PORT = 5871;

export const APP_ADDRESS = `http://${HOST}:${APP_PORT}/`;
