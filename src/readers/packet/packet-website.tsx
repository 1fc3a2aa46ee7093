import { type MouseEvent, useState } from 'react';
import type { LibraryPacket } from '../../content/library/packets';
import { packetSiteLink } from '../../model/catalogue/library';
import { useLocale } from '../../shell/locale';
import { openWebsiteNatively } from '../../shell/native/device';
import { hasNativeBridge } from '../../shell/native/router';
import { SafeLink } from '../../ui/safe-link';

/** Leads to the packet's home on the maker's site. Inside the app the site gets a view of its own. */
export function PacketWebsite({ packet, compact }: { packet: LibraryPacket; compact: boolean }) {
  const { link } = useLocale();
  const [hasFailed, setHasFailed] = useState(false);
  const { path, title } = packetSiteLink(packet);
  const address = link(path);

  const openInApp = async (event: MouseEvent) => {
    if (!hasNativeBridge()) return;
    event.preventDefault();
    setHasFailed(false);
    const isOpen = await openWebsiteNatively(address, { sourceId: `bib-site:${packet.id}` }).catch(() => false);
    setHasFailed(!isOpen);
  };
  return (
    <>
      <SafeLink
        className="website"
        href={address}
        target="_blank"
        rel="noopener noreferrer"
        aria-label={`${title} website`}
        onClick={openInApp}
      >
        <b>{title}</b>
        {!compact && ' Website'}
      </SafeLink>
      {hasFailed && <p role="alert">Could not open the website.</p>}
    </>
  );
}
