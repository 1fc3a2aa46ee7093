import { refuse } from '../../base/refuse';

const LONGEST_WAIT = 30_000;

/** Pending loads by address. */
const offlinePdfLoads = new Map<string, Promise<string>>();

/** Whether the package contains PDF files. */
export const hasOfflinePdfs = (): boolean => window.__KORVO_OFFLINE_PDF_URLS__ !== undefined;

/**
 * The packaged copy of a PDF as a data URL, or nothing if there is none. Packaged pages can't fetch files but can run
 * scripts, so each PDF has a script that contains its content. Fails with "offline-pdf-unavailable".
 */
export async function loadOfflinePdf(address: string): Promise<string | undefined> {
  if (!window.__KORVO_OFFLINE_PDF_URLS__?.has(address)) return undefined;
  const load =
    offlinePdfLoads.get(address) ?? runDataScript(`${address}.js`).finally(() => offlinePdfLoads.delete(address));
  offlinePdfLoads.set(address, load);
  return load;
}

async function runDataScript(source: string): Promise<string> {
  const script = document.createElement('script');
  script.src = source;
  const content = new Promise<string | undefined>((resolve) => {
    script.addEventListener('korvo-pdf-data', (event) => resolve((event as CustomEvent<string>).detail));
    for (const end of ['load', 'error']) script.addEventListener(end, () => resolve(undefined));
    setTimeout(resolve, LONGEST_WAIT);
  });
  document.head.append(script);
  const data = await content;
  script.remove();
  return data === undefined ? refuse('offline-pdf-unavailable') : `data:application/pdf;base64,${data}`;
}
