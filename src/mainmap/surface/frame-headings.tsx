import type { KeyboardEvent } from 'react';
import { localizedText } from '../../base/languages';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { useLocale } from '../../shell/language/locale';
import { LiveInput } from '../../ui/fields/live-input';
import { Icon, IconButton } from '../../ui/icons/icon';
import { appearanceOf, gridOf } from '../camera/map-metrics';
import { ARROW_KEYS } from '../effects/map-key';
import { nodeItem } from '../items/node-item';
import { setFrameBackground, stepFrame } from '../operations/frames';
import { activateItem } from '../operations/places/activate-item';
import { openPanel } from '../operations/places/panels';
import { toggleSelection } from '../operations/selection';
import { useMap, useMapState } from '../state/map-context';
import { overlayPosition } from './captions';
import { frameInk, type MapFrame, mapFrames, ROOT_FRAME } from './map-frames';

const MOVE = localizedText(
  'Ordnung bewegen',
  'Move order',
  'Déplacer l’ordre',
  'نقل الترتيب',
  'Düzeni taşı',
  'Mover el orden',
);
const DEFAULT_COLOUR = '#f4eee3';

/** The names of the frames, with their tools. */
export function FrameHeadings() {
  const frames = useMapState(mapFrames);
  const isCovered = useMapState(({ timeOpen }) => timeOpen);
  return (
    <div className="vx-mm-headings" data-map-overlays inert={isCovered}>
      {frames.map((frame) => (
        <FrameHeading key={frame.owner} frame={frame} />
      ))}
    </div>
  );
}

function FrameHeading({ frame }: { frame: MapFrame }) {
  const map = useMap();
  const { p } = useLocale();
  const { id, owner, title, portal, background, left, right, top } = frame;
  const pitch = useMapState((state, host) => gridOf(state, host).pitch);
  const appearance = useMapState(appearanceOf);
  const frames = useMapState(mapFrames);
  const isRenaming = useMapState(({ frameRename }) => portal !== undefined && frameRename?.id === portal.id);
  const answerKey = (event: KeyboardEvent) => {
    const direction = ARROW_KEYS[event.key];
    if (!direction) return;
    event.preventDefault();
    event.stopPropagation();
    stepFrame(map, frame, direction);
  };
  const rename = () => map.store.setState({ frameRename: { id: portal!.id, name: title } });
  return (
    <header
      className="vx-mm-heading"
      style={{
        ...overlayPosition(left * pitch, top * pitch, (right - left) * pitch),
        ...frameInk(frames, id, appearance),
      }}
      data-map-overlay="heading"
      data-frame-owner={owner}
      data-frame-screen
      data-renaming={isRenaming || undefined}
    >
      <IconButton
        name="grip"
        label={p(MOVE)}
        data-frame-grip
        data-vx-id={portal?.id ?? ROOT_FRAME}
        onClick={() => portal && toggleSelection(map, nodeItem(portal, map.host().board))}
        onKeyDown={answerKey}
      />
      <button
        type="button"
        className="vx-order-frame-title"
        dir="auto"
        onClick={portal ? rename : () => openPanel(map, 'map')}
      >
        {title}
      </button>
      <span className="k-tool vx-mm-frame-colour" lang="de" title="Rahmenfarbe" data-vx-control>
        <Icon name="paint" />
        <LiveInput
          type="color"
          aria-label={`Hintergrund · ${title}`}
          value={background && /^#[0-9a-f]{6}$/i.test(background) ? background : DEFAULT_COLOUR}
          onLive={(colour) => setFrameBackground(map, id, colour)}
        />
      </span>
      {portal && (
        <IconButton
          name="open"
          label={`${p(STUDIO_LABELS.openMap)} · ${title}`}
          data-vx-control
          onClick={() =>
            activateItem(map, { id: portal.id, title, motif: 'order', node: portal, board: map.host().board })
          }
        />
      )}
    </header>
  );
}
