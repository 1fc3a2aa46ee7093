/*
 * Finds the packet behind a hit and shows it in the packet reader, opened at the hit's book if it
 * has one. AtlasDetail calls packetOfHit first and renders HitPacket only when that gives a
 * packet. The reader and the reference line report ids or volumes, which are looked up in the
 * index before onOpen or onCollect receives a hit.
 */
import { useState } from 'react';
import { LIBRARY_PACKETS, type LibraryPacket } from '../../content/library/packets';
import { OPEN_IN_ORDER_LABEL } from '../../content/texts/sharing/reference-line-texts';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { atlasVolumeId, libraryPacketId, selectPacketVolumes } from '../../model/catalogue/library';
import { PacketReader, ReferenceLine } from '../../readers';
import { useLocale } from '../../shell/language/locale';
import type { AtlasDetailProps } from './detail-props';

/** The packet that a hit is, or to which it belongs as a book. */
export function packetOfHit({ packet, book }: CatalogueHit, language: string): LibraryPacket | undefined {
  // A hit with neither packet nor book gives undefined, which sends it to the cards.
  if (packet || !book) return packet;
  // Books are matched by key among the volumes selected for this language, and the first packet
  // with a match wins.
  return LIBRARY_PACKETS.find((other) => selectPacketVolumes(other, language).some(({ key }) => key === book.key));
}

interface HitPacketProps extends AtlasDetailProps {
  packet: LibraryPacket;
}

/** A packet of books, with the opened book above it. */
export function HitPacket({ hit, packet, index, onBack, onOpen, onCollect }: HitPacketProps) {
  const { p } = useLocale();
  // While an element is set, the reference line is open and the reader is inert, so it takes
  // neither focus nor clicks until onClose clears this.
  const [lineTarget, setLineTarget] = useState<Element>();
  // An id without a hit in the index is silently ignored.
  const withHit = (id: string, act: (found: CatalogueHit) => void) => {
    const found = index.get(id);
    if (found) act(found);
  };
  return (
    <section className="atlas-packet" data-atlas-detail data-kfw-no-gesture>
      <div data-kfw-content inert={lineTarget !== undefined}>
        <PacketReader
          packet={packet}
          compact
          initialBook={hit.book?.key}
          openInitialBook={hit.book !== undefined}
          showProjectExtras={false}
          includeHomepage={packet.id === 'ruv'}
          openLine={setLineTarget}
          onOpenClip={(id) => withHit(id, onOpen)}
          onTake={(volume) => withHit(atlasVolumeId(volume), onCollect)}
          onInstall={() => onCollect(index.get(libraryPacketId(packet)) ?? hit)}
          installLabel={p(OPEN_IN_ORDER_LABEL)}
          onBack={onBack}
          backLabel="Back"
        />
      </div>
      {lineTarget && (
        <ReferenceLine
          id={packet.id}
          target={lineTarget}
          takeToOrder
          onTake={(id) => withHit(id, onCollect)}
          onClose={() => setLineTarget(undefined)}
        />
      )}
    </section>
  );
}
