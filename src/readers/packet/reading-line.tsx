/*
 * Presents a single volume with cover, title, description and the lines of its edition, followed
 * by the ways to open, take or save it. It holds no state of its own: the packet reader decides
 * which volume is shown and whether a PDF hides it, and closes it in `onBack`. The actions that
 * depend on the host, `onTake` and `onDesk`, appear if their callbacks are given.
 */
import type { Ref } from 'react';
import type { AtlasVolume } from '../../content/library/volume';
import { atlasVolumeId, volumeDescription } from '../../model/catalogue/library';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import type { PacketReaderProps } from '../reader-props';
import { BackButton } from './back-button';
import { PACKET_LABELS } from './packet-labels';
import { PdfDownloadButton } from './pdf-download-button';

interface ReadingLineProps extends Pick<PacketReaderProps, 'packet' | 'onTake' | 'onDesk' | 'busy'> {
  /**
   * The surface of the overlay that the packet reader keeps for the line.
   */
  ref: Ref<HTMLElement>;
  volume: AtlasVolume;
  compact: boolean;
  /**
   * True while the PDF lies above. The section stays mounted, so closing the PDF shows it again as
   * it was.
   */
  isHidden: boolean;
  onBack(): void;
  /**
   * Takes no volume, since the caller already holds the one it passed in.
   */
  onPdf(): void;
}

/** What there is to know about one volume before one opens it. */
export function ReadingLine(props: ReadingLineProps) {
  const { ref, packet, volume, compact, isHidden, busy, onTake, onDesk, onBack, onPdf } = props;
  const { locale, p } = useLocale();
  // `language` is that of the volume, which may differ from the reader's `locale`. It marks the
  // lines of the edition further down, so they are read out in the right language.
  const { key, title, cover, language, pages } = volume;
  // Chosen for the reader's locale, while `linesBeside` compares with the descriptions in every
  // language. If the lines are a title, A and B, and one description contains A, B alone is left.
  const description = volumeDescription(volume, locale);
  // `data-packet` is set while this section is visible, and the packet view below drops its own
  // then, so the two do not carry it together. A page count of 0 leaves out the number with its
  // dot, and a volume without a language is shown as DE. The button for `onTake` stands among the
  // ways in the full view and in the footer when compact, not in both.
  return (
    <section
      ref={ref}
      className="volume"
      aria-label={title}
      hidden={isHidden}
      data-packet={isHidden ? undefined : packet.id}
      data-reading-line={key}
      data-kfw-no-gesture
    >
      <BackButton label={compact ? undefined : packet.title} onClick={onBack} />
      <article>
        <img src={resolveAssetUrl(cover)} alt="" draggable={false} data-schedule-atlas-id={atlasVolumeId(volume)} />
        {!compact && (
          <p className="k-small">
            <bdi>PDF</bdi> · <bdi>{(language || 'de').toUpperCase()}</bdi>
            {pages > 0 && (
              <>
                {' · '}
                <bdi>
                  {pages} {p(PACKET_LABELS.pages)}
                </bdi>
              </>
            )}
          </p>
        )}
        <h2 className="k-h" dir="auto">
          {title}
        </h2>
        <p className="k-read" dir="auto">
          {description}
        </p>
        {linesBeside(volume).map((line) => (
          <p key={line} className="k-read" lang={language} dir="auto">
            {line}
          </p>
        ))}
        <div className="ways">
          <button
            type="button"
            className="k-button main"
            {...(compact && { lang: 'en', 'aria-label': 'Open PDF' })}
            onClick={onPdf}
          >
            {compact ? <Icon name="open" /> : p(PACKET_LABELS.open)}
          </button>
          {!compact && onTake && (
            <button type="button" className="k-button quiet" disabled={busy} onClick={() => onTake(volume)}>
              <Icon name="plus" size={18} />
              {p(PACKET_LABELS.add)}
            </button>
          )}
          {onDesk && (
            <button type="button" className="k-button quiet" onClick={() => onDesk(volume)}>
              {p(PACKET_LABELS.desk)}
            </button>
          )}
          <PdfDownloadButton volume={volume} compact={compact} />
        </div>
      </article>
      {compact && onTake && (
        <footer>
          <IconButton name="plus" label={p(PACKET_LABELS.add)} disabled={busy} onClick={() => onTake(volume)} />
        </footer>
      )}
    </section>
  );
}

/** What stands below the title of the edition, without what heading and description say already, in any language. */
const linesBeside = ({ title, line, description }: AtlasVolume): readonly string[] =>
  line.filter((text) => text !== title && !description.some((said) => said.includes(text)));
