/*
 * Puts a loaded line together: hero, intro, timeline, blocks and folders. `useReading` supplies
 * the timeline, the target block and the function that jumps to a publication, and both the
 * timeline and the button for news since the last visit use that function. The order, contact and
 * report controls are built here, once for the line and once for a block on request, so that each
 * carries the address to return to after signing in. The colour of the line sets the attributes
 * for ink, tone and paper.
 */
import { type CSSProperties, type ReactNode, useMemo, useRef } from 'react';
import {
  LINE_ORIGINS,
  type LineReference,
  lineReference,
  lineUrl,
  resolveMaterials,
} from '../../../model/lines/line-reference';
import type { PublishedLine } from '../../../model/lines/published-line';
import { useLocale } from '../../../shell/language/locale';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { OWN_ELEMENT_PAGE, signInLink } from '../../return-path';
import { LineReportForm } from '../moderation';
import { LINE_READER_LABELS } from '../reader-texts';
import type { LineCollectionState } from '../use-collection';
import type { LineNotificationsState } from '../use-notifications';
import type { LineOrigin } from './history-return';
import { LineBlocks } from './line-blocks';
import { LineContactPanel } from './line-contact-panel';
import { PublishedLineFolders } from './line-folders';
import { LineHero } from './line-hero';
import { PublishedLineIntro } from './line-intro';
import { isDarkLineColor, lineColor, needsFullInk } from './line-looks';
import { LineTimeline } from './line-timeline';
import { Permalink, PublishedLineOrderLink } from './reader-actions';
import { type LineTarget, useReading } from './use-reading';

export interface ReaderHandlers {
  /**
   * When given, ordering calls this in place; otherwise a signed-in person follows a link into the
   * workspace.
   */
  onOrder?(reference: LineReference): void;
  /** Called when the person has blocked the author. */
  onBlocked?(): void;
  /**
   * Optional for those who use the reader, which fills in `OWN_ELEMENT_PAGE`. `OpenLine` therefore
   * requires it.
   */
  signInHref?: string;
}

interface OpenLineProps extends ReaderHandlers {
  line: PublishedLine;
  target: LineTarget;
  from: LineOrigin;
  collection: LineCollectionState;
  notifications: LineNotificationsState;
  signInHref: string;
  back: ReactNode;
  /**
   * True when the reader was given an `onBack`, so when it is not a page of its own.
   */
  takesFocus: boolean;
}

/** A line that has arrived. */
export function OpenLine(props: OpenLineProps) {
  const { line, target, from, collection, notifications, signInHref, back, takesFocus, onOrder } = props;
  const { p, link, locale } = useLocale();
  const { id, draft } = line;
  // Handed to `useReading`. The article has a `tabIndex` of -1, so code can focus it although the
  // tab key skips it.
  const article = useRef<HTMLElement>(null);
  const reading = useReading({ line, target, notifications, article, takesFocus });
  const { timeline, since, targetBlock, readPublication } = reading;
  // Resolved once for each line object, so intro, timeline, blocks and folders share the same
  // list.
  const materials = useMemo(() => resolveMaterials(line), [line]);

  /** The address of a part of this reader, to come back to. */
  const addressOf = ({ elementId, blockId }: LineReference) =>
    lineUrl({
      elementId,
      blockId,
      publicationId: blockId !== undefined && blockId === targetBlock ? target.publicationId : undefined,
      from: LINE_ORIGINS.find((origin) => origin === from),
    });
  // The address for signing in that leads back to this line or block.
  const signInFor = (reference: LineReference) => {
    const path = addressOf(reference);
    // The own element page has its own builder, which takes the bare path and the locale. Any
    // other address gets `return_to` added as a parameter below.
    if (signInHref === OWN_ELEMENT_PAGE) return signInLink(path, locale);
    // An address such as `/login?a=1` gets `&return_to=`, and `/login` gets `?return_to=`. The
    // path is encoded because it can hold a query of its own, whose `&` would otherwise end the
    // parameter.
    return link(`${signInHref}${signInHref.includes('?') ? '&' : '?'}return_to=${encodeURIComponent(link(path))}`);
  };

  // Without a `blockId` the controls concern the whole line. With one, the order link is small and
  // every return address names the block.
  const actionsFor = (blockId?: string) => {
    const reference = lineReference(line, blockId);
    const signIn = signInFor(reference);
    const isBlock = blockId !== undefined;
    return {
      order: <PublishedLineOrderLink {...{ reference, collection, onOrder }} signInHref={signIn} isSmall={isBlock} />,
      contact: <LineContactPanel elementId={id} blockId={blockId} returnTo={link(addressOf(reference))} />,
      report: <LineReportForm reference={reference} authenticated={collection.auth} signInHref={signIn} />,
      signIn,
    };
  };
  // Passed to `LineBlocks` as a function, so the controls are made for the block that asks. The
  // permalink is added here because the line has its own in the bar.
  const blockActions = (blockId: string) => {
    const { order, contact, report } = actionsFor(blockId);
    return (
      <>
        {order}
        {contact}
        <Permalink reference={{ elementId: id, blockId }} />
        {report}
      </>
    );
  };

  // Undefined unless the text is a hex colour. Then `--paper` is not set, the ink is dark, and
  // `data-paper` stays off.
  const color = lineColor(draft.atlasColor);
  const isDark = isDarkLineColor(color);
  // True only if the address names a block that the draft does not hold. The line is still shown,
  // with a notice above it.
  const isMissing = target.blockId !== undefined && !draft.line.some((block) => block.id === target.blockId);
  return (
    <article
      ref={article}
      className="line-reader"
      tabIndex={-1}
      aria-label={draft.title}
      data-font={draft.atlasFont}
      data-ink={isDark ? 'light' : 'dark'}
      data-plane="atlas"
      data-tone={isDark ? 'dark' : 'light'}
      data-paper={needsFullInk(color) ? 'own' : undefined}
      style={color ? ({ '--paper': color } as CSSProperties) : undefined}
    >
      <div className="bar k-beside-clock">
        {back}
        <Permalink reference={{ elementId: id }} />
      </div>
      <LineHero {...{ line, collection }} actions={actionsFor()} onBlocked={props.onBlocked} />
      <div className="column">
        {isMissing && <p role="status">{p(LINE_READER_LABELS.missingBlock)}</p>}
        <PublishedLineIntro materials={materials} />
        {timeline.length > 0 && (
          <>
            {since && (
              <button type="button" className="k-button quiet since" onClick={() => readPublication(since)}>
                <MotifIcon name="line" />
                {p(LINE_READER_LABELS.sinceVisit)}
              </button>
            )}
            <LineTimeline {...{ timeline, materials }} onRead={readPublication} />
          </>
        )}
        <LineBlocks {...{ line, materials, targetBlock }} actions={blockActions} />
        {draft.folders.length > 0 && (
          <section className="folders">
            <h2 className="k-h4" dir="auto">
              {draft.foldersTitle || p(LINE_READER_LABELS.folders)}
            </h2>
            <PublishedLineFolders folders={draft.folders} materials={materials} />
          </section>
        )}
      </div>
    </article>
  );
}
