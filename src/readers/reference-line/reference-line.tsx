import {
  type CSSProperties,
  type RefObject,
  useEffect,
  useId,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { LIBRARY_PACKETS, type LibraryPacket } from '../../content/library/packets';
import type { AtlasVolume } from '../../content/library/volume';
import { OPEN_IN_ORDER_LABEL, REFERENCE_LINE_TEXTS as TEXTS } from '../../content/texts/sharing/reference-line-texts';
import { atlasVolumeId, libraryPacketId, SERIES_PACKET } from '../../model/catalogue/library';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { tutorialImageUrl } from '../../ui/motion/tutorial-image';
import { useFolding } from '../../ui/motion/use-folding';
import { useStoredScroll } from '../../ui/motion/use-stored-scroll';
import { closeTopmost } from '../../ui/overlay/layers';
import { InsideOverlay, useOverlay } from '../../ui/overlay/use-overlay';
import { PdfViewer } from '../pdf/pdf-viewer';
import type { ReferenceLineProps } from '../reader-props';
import { GestureLessons } from './gesture-lessons';
import { PacketStory } from './packet-story';
import './reference-line.css';

const TUTORIAL = 'tutorial';

/**
 * A packet of the library to read from above to below, or the lessons about the gestures. It folds back onto the
 * picture out of which it was opened.
 */
export const ReferenceLine = (props: ReferenceLineProps) => (
  <Line {...props} history={props.atlasHistoryEntry ? false : 'korvoReference'} />
);

interface LineProps extends ReferenceLineProps {
  /** The field of a history entry holds one line; a second one above it goes among the other overlays. */
  history: string | false | undefined;
}

function Line({ history, ...props }: LineProps) {
  const { id, onClose, target, onTake, visible = true, allowPlaneSwipe = false, personalHold, takeToOrder } = props;
  const { locale, p } = useLocale();
  const packet = LIBRARY_PACKETS.find((one) => one.id === id);
  const title = packet?.title ?? 'Tutorial';
  const [volume, setVolume] = useState<AtlasVolume>();
  const [relatedFrom, setRelatedFrom] = useState<Element>();
  const surface = useRef<HTMLDialogElement>(null);
  const scroller = useRef<HTMLDivElement>(null);
  const viewer = useRef<HTMLDivElement>(null);
  const page = useMemo(() => (allowPlaneSwipe ? elementsPage() : null), [allowPlaneSwipe]);
  const inPage = page !== null;
  /** A work's own colour, which the workspace takes over as well. */
  const ground = useMemo(() => page?.querySelector<HTMLElement>('[data-paper="own"]'), [page]);

  const { isFolding, fold } = useFolding({
    surface,
    faces: `[data-reference-face="${CSS.escape(id)}"]`,
    target,
    canPinch: () => !volume && !relatedFrom,
    onFolded: onClose,
  });
  const close = () => {
    for (const video of surface.current!.querySelectorAll('video')) video.pause();
    fold();
  };
  const layer = useOverlay({
    open: visible && !isFolding,
    onClose: close,
    source: `korvo:reference:${useId()}`,
    history,
    inPage,
    surface: inPage ? undefined : surface,
    onOpened: () => {
      if (!inPage && !surface.current!.open) surface.current!.showModal();
    },
  });
  const closeVolume = () => setVolume(undefined);
  useOverlay({
    open: visible && volume !== undefined,
    onClose: closeVolume,
    history: 'korvoLineDocument',
    inPage,
    surface: viewer,
  });
  useStoredScroll(scroller, `korvo_line_position:${id}:${locale}`);
  usePausingClips(scroller);
  useLayoutEffect(() => {
    // As long as it's open as a modal dialog, nothing behind it can be used.
    if (!visible && !inPage) surface.current!.close();
  }, [visible, inPage]);
  useEffect(() => {
    if (inPage) surface.current!.focus({ preventScroll: true });
  }, [inPage]);

  const leadsToOrder = takeToOrder && !volume;
  const takeLabel = p(leadsToOrder ? OPEN_IN_ORDER_LABEL : TEXTS.take);
  const line = (
    <dialog
      ref={surface}
      open={inPage || undefined}
      className={`k korvo-reference-line${inPage ? '' : ' k-screen'}`}
      aria-label={title}
      tabIndex={-1}
      hidden={!visible}
      inert={!visible}
      style={inPage ? groundStyle(page, ground) : undefined}
      data-plane={ground ? 'elements' : undefined}
      data-paper={ground?.dataset.paper}
      data-tone={ground?.dataset.tone}
      data-reference-line={id}
      data-personal-line={inPage || undefined}
      data-personal-work-line={allowPlaneSwipe ? id : undefined}
      data-folding={isFolding || undefined}
      data-kfw-no-gesture
      onCancel={(event) => {
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        closeTopmost();
      }}
    >
      <header className="k-beside-clock">
        <button type="button" className="k-button" onClick={volume ? closeVolume : close}>
          <Icon name="return" />
          {p(TEXTS.back)}
        </button>
        {packet && onTake && !relatedFrom && (
          <IconButton
            name={leadsToOrder ? 'order' : 'plus'}
            label={`${takeLabel} · ${volume?.title ?? packet.title}`}
            title={takeLabel}
            onClick={() => onTake(volume ? atlasVolumeId(volume) : libraryPacketId(packet))}
          />
        )}
      </header>
      <div ref={scroller} className="content" inert={volume !== undefined || relatedFrom !== undefined}>
        {id === TUTORIAL && <GestureLessons />}
        {packet && (
          <PacketStory
            packet={packet}
            hold={personalHold?.(id)}
            isOnCover={allowPlaneSwipe}
            onOpen={setVolume}
            onRelated={setRelatedFrom}
          />
        )}
      </div>
      {volume && (
        <div ref={viewer} className="document">
          <PdfViewer key={volume.key} src={resolveAssetUrl(volume.url)} title={volume.title} simple />
        </div>
      )}
      <img className="reveal" src={faceOf(packet)} alt="" />
      {relatedFrom && (
        <InsideOverlay layer={layer}>
          <Line
            {...{ personalHold, onTake, visible, allowPlaneSwipe, takeToOrder }}
            id={SERIES_PACKET}
            history={undefined}
            target={relatedFrom}
            onClose={() => setRelatedFrom(undefined)}
          />
        </InsideOverlay>
      )}
    </dialog>
  );
  return page ? createPortal(line, page) : line;
}

const groundStyle = (page: HTMLElement, ground: HTMLElement | null | undefined) =>
  ({ top: page.scrollTop, ...(ground && { '--paper': ground.style.getPropertyValue('--paper') }) }) as CSSProperties;

/** The picture that a line becomes when it folds. */
const faceOf = (packet: LibraryPacket | undefined): string =>
  packet ? resolveAssetUrl(packet.cover) : tutorialImageUrl('pinch');

/** The page of the workspace on which a person's own lines lie. */
const elementsPage = (): HTMLElement | null =>
  document.querySelector(
    '.kfw-surface > [data-current] > .korvo-map-page:is([data-map="elements"], [data-map="element-map"])',
  );

/** A clip pauses when it is scrolled out of sight. */
function usePausingClips(scroller: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const observer = new IntersectionObserver(
      (entries) => {
        for (const { isIntersecting, target } of entries) if (!isIntersecting) (target as HTMLVideoElement).pause();
      },
      { root: scroller.current },
    );
    for (const video of scroller.current!.querySelectorAll('video')) observer.observe(video);
    return () => observer.disconnect();
  }, [scroller]);
}
