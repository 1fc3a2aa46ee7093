import type { LibraryPacket } from '../../content/library/packets';
import { packetSiteLink } from '../../model/catalogue/library';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../../ui/links/safe-link';
import { useAppLink } from '../../ui/links/use-app-link';

/** Leads to the packet's home on the maker's site. Inside the app the site gets a view of its own. */
export function PacketWebsite({ packet, compact }: { packet: LibraryPacket; compact: boolean }) {
  const { link } = useLocale();
  const { path, title } = packetSiteLink(packet);
  const address = link(path);
  const { hasFailed, onClick } = useAppLink(address, `bib-site:${packet.id}`);
  return (
    <>
      <SafeLink className="website" href={address} aria-label={`${title} website`} onClick={onClick}>
        <b>{title}</b>
        {!compact && ' Website'}
      </SafeLink>
      {hasFailed && (
        <p role="alert" lang="en">
          Could not open the website.
        </p>
      )}
    </>
  );
}
