import { type HTMLAttributes, useRef } from 'react';
import { LIBRARY_PACKETS, type LibraryPacket } from '../../content/library/packets';
import { SERIES_VIDEOS, seriesVideoConceptId, seriesVideoPath } from '../../content/library/series-videos';
import type { AtlasVolume } from '../../content/library/volume';
import { REFERENCE_LINE_TEXTS as TEXTS } from '../../content/texts/sharing/reference-line-texts';
import {
  atlasVolumeId,
  libraryPacketId,
  SERIES_PACKET,
  selectPacketVolumes,
  volumeDescription,
} from '../../model/catalogue/library';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';

interface PacketStoryProps {
  packet: LibraryPacket;
  /** The caller's press and hold, for what stands for the packet itself. */
  hold: HTMLAttributes<HTMLElement> | undefined;
  /** The introduction lies on the cover. */
  isOnCover: boolean;
  onOpen(volume: AtlasVolume): void;
  onRelated(button: Element): void;
}

/** What a packet is for, its first work, where it leads on, and all that lies in it. */
export function PacketStory({ packet, hold, isOnCover, onOpen, onRelated }: PacketStoryProps) {
  const { locale, p } = useLocale();
  const volumes = selectPacketVolumes(packet, locale);
  const [work] = volumes;
  const isSeries = packet.id === SERIES_PACKET;
  const related = isSeries ? undefined : LIBRARY_PACKETS.find(({ id }) => id === SERIES_PACKET);
  return (
    <article>
      <section className={isOnCover ? 'work on-cover' : 'work'}>
        <Cover {...hold} of={packet.cover} data-schedule-atlas-id={libraryPacketId(packet)} />
        <div>
          <h1 className="k-h" {...hold}>
            {packet.title}
          </h1>
          <p className="k-read">{p(packet.purpose)}</p>
        </div>
      </section>

      {work && (
        <section className="work">
          <button
            type="button"
            aria-label={work.title}
            data-schedule-atlas-id={atlasVolumeId(work)}
            onClick={() => onOpen(work)}
          >
            <Cover of={work.cover} />
          </button>
          <div>
            <h2 className="k-h" dir="auto">
              {work.title}
            </h2>
            <p className="k-read">{volumeDescription(work, locale)}</p>
          </div>
        </section>
      )}

      {related && (
        <button
          type="button"
          className="related"
          aria-label={`${p(TEXTS.line)} · ${related.title}`}
          data-schedule-atlas-id={libraryPacketId(related)}
          onClick={({ currentTarget }) => onRelated(currentTarget)}
        >
          <Cover of={related.cover} />
          <b>{related.title}</b>
          <Icon name="forward" />
        </button>
      )}

      {isSeries &&
        SERIES_VIDEOS.map(({ id, title }) => (
          <figure key={id}>
            {/* biome-ignore lint/a11y/useMediaCaption: nobody speaks in these clips */}
            <video
              controls
              playsInline
              preload="none"
              poster={resolveAssetUrl(seriesVideoPath(id, 'webp'))}
              src={resolveAssetUrl(seriesVideoPath(id, 'mp4'))}
              aria-label={p(title)}
              data-clip={id}
              data-schedule-atlas-id={seriesVideoConceptId(id)}
            />
            <figcaption className="k-h4">{p(title)}</figcaption>
          </figure>
        ))}

      <Materials volumes={volumes} hasClips={isSeries} onOpen={onOpen} />
    </article>
  );
}

interface CoverProps extends HTMLAttributes<HTMLImageElement> {
  of: string;
  loading?: 'lazy';
}

/** It keeps its room before it arrives, so that the place where one stopped reading can be found at once. */
const Cover = ({ of, ...attributes }: CoverProps) => (
  <img {...attributes} src={resolveAssetUrl(of)} alt="" width={640} height={900} draggable={false} />
);

interface MaterialsProps {
  volumes: readonly AtlasVolume[];
  hasClips: boolean;
  onOpen(volume: AtlasVolume): void;
}

function Materials({ volumes, hasClips, onOpen }: MaterialsProps) {
  const { p } = useLocale();
  const section = useRef<HTMLElement>(null);
  const play = (id: string) => {
    const clip = section.current!.closest('article')!.querySelector<HTMLVideoElement>(`[data-clip="${id}"]`)!;
    clip.scrollIntoView({ block: 'center' });
    // The browser may refuse; then it stays as it is.
    clip.play().catch(() => {});
  };
  return (
    <section ref={section} aria-label={p(TEXTS.material)}>
      <h2 className="k-h4">{p(TEXTS.material)}</h2>
      <div className="materials">
        {volumes.map((volume) => (
          <button
            key={volume.key}
            type="button"
            data-schedule-atlas-id={atlasVolumeId(volume)}
            data-reading-tile
            onClick={() => onOpen(volume)}
          >
            <Cover of={volume.cover} loading="lazy" />
            <span dir="auto">{volume.title}</span>
          </button>
        ))}
        {hasClips &&
          SERIES_VIDEOS.map(({ id, title }) => (
            <button key={id} type="button" onClick={() => play(id)}>
              <Cover of={seriesVideoPath(id, 'webp')} loading="lazy" />
              <span>{p(title)}</span>
            </button>
          ))}
      </div>
    </section>
  );
}
