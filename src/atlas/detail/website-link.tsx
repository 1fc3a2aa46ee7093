import { type MouseEvent, type Ref, useState } from 'react';
import { readLink } from '../../base/web-address';
import { SITE_ORIGIN } from '../../content/settings';
import { openWebsiteNatively } from '../../shell/native/device';
import { hasNativeBridge } from '../../shell/native/router';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/safe-link';

interface WebsiteLinkProps {
  ref: Ref<HTMLAnchorElement>;
  /** The hit from which the page unfolds in the Android app. */
  id: string;
  url: string;
}

/** Leads to the web page of a hit. */
export function WebsiteLink({ ref, id, url }: WebsiteLinkProps) {
  const [hasFailed, setHasFailed] = useState(false);
  const openInApp = async (event: MouseEvent) => {
    if (!hasNativeBridge()) return;
    event.preventDefault();
    setHasFailed(false);
    const address = readLink(url, SITE_ORIGIN)?.href ?? '';
    const isOpen = await openWebsiteNatively(address, { sourceId: id }).catch(() => false);
    setHasFailed(!isOpen);
  };
  return (
    <>
      {hasFailed && (
        <p className="k-trouble" role="alert">
          Could not open the website.
        </p>
      )}
      <SafeLink
        ref={ref}
        className="k-tool"
        href={url}
        aria-label="Open website"
        target="_blank"
        rel="noopener noreferrer"
        onClick={openInApp}
      >
        <Icon name="open" />
      </SafeLink>
    </>
  );
}
