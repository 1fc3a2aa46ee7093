import { useCallback, useEffect, useRef, useState } from 'react';
import { isPdfAddress } from '../../../base/web-address';
import { readWebsiteMetadata, type WebsiteReading } from '../../../model/public-map/website-reading';
import { readSourceTopics } from '../../../shell/catalogue/source-topics';
import { fetchWebsiteReading } from '../../../shell/catalogue/website-reading';

const LONGEST_WAIT = 6000;

export interface SourcePreview {
  reading?: WebsiteReading;
  /** The parts of the page that the person doesn't want. */
  excluded?: readonly string[];
  /** The page couldn't be read, so that only its address is known. */
  isUnread?: boolean;
  /** The address isn't that of a public page. */
  isWrong?: boolean;
}

/** Topics that the person has chosen for a site replace those that we suggest. */
const withOwnTopics = (reading: WebsiteReading): WebsiteReading => {
  const tags = readSourceTopics(reading.url);
  return tags ? { ...reading, tags } : reading;
};

/** Reads the page of an address. Only the answer to the last question counts. The form keeps the preview. */
export function useSourcePreview(
  preview: SourcePreview,
  setPreview: (change: (before: SourcePreview) => SourcePreview) => void,
) {
  const [isLoading, setLoading] = useState(false);
  const request = useRef<AbortController>(undefined);
  const stop = useCallback(() => {
    request.current?.abort();
    request.current = undefined;
    setLoading(false);
  }, []);
  useEffect(() => stop, [stop]);

  async function load(address: string): Promise<void> {
    stop();
    let known: WebsiteReading;
    try {
      known = withOwnTopics(readWebsiteMetadata(address));
    } catch {
      setPreview(() => ({ isWrong: true }));
      return;
    }
    setLoading(true);
    setPreview(() => ({}));
    const own = new AbortController();
    request.current = own;
    const limit = setTimeout(() => own.abort(), LONGEST_WAIT);
    const reading = await fetchWebsiteReading(address, own.signal).then(withOwnTopics, () => known);
    clearTimeout(limit);
    if (request.current !== own) return;
    setLoading(false);
    setPreview(() => ({ reading, isUnread: !reading.read && !isPdfAddress(reading.url) }));
  }

  return {
    ...preview,
    isLoading,
    load,
    /** Another address was typed: what is known of the former one no longer holds. */
    forget() {
      stop();
      setPreview(({ isUnread, isWrong }) => ({ isUnread, isWrong }));
    },
    /** Reads the page from its HTML, which the person has saved. */
    readFile(address: string, html: string) {
      stop();
      try {
        const reading = withOwnTopics(readWebsiteMetadata(address, html));
        setPreview(() => ({ reading }));
      } catch {
        setPreview(() => ({ isUnread: true, isWrong: true }));
      }
    },
    exclude(excluded: readonly string[]) {
      setPreview((before) => ({ ...before, excluded }));
    },
    change(fields: Partial<WebsiteReading>) {
      setPreview((before) => ({ ...before, reading: before.reading && { ...before.reading, ...fields } }));
    },
  };
}
