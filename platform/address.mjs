/** The servers only accept connections from this machine. */
export const HOST = '127.0.0.1';

/** Browsers store projects by host and port, so the app's address must never change. */
export const APP_PORT = 5870;
export const DEVELOPMENT_PORT = 5871;

export const APP_ADDRESS = `http://${HOST}:${APP_PORT}/`;
