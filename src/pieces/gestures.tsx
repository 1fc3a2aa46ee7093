/*
 * Lets tiles answer to taps and long holds, and a surface to a pinch. A click goes to one shared
 * tap detector, which writes the kind of tap and the tile's key into the output line, while a hold
 * opens a menu anchored to what was held. The two are tied together, because a hold first cancels
 * the tap detector. The pinch surface stands apart: it is moved through inline styles and changes
 * React state only when the gesture ends.
 */
import { useRef, useState } from 'react';
import { usePinch } from '../ui/gestures/pinch';
import { type HoldTarget, usePressHold } from '../ui/gestures/press-hold';
import { DOUBLE_TAP, PRESS_LIMITS } from '../ui/gestures/press-limits';
import { createTapDetector } from '../ui/gestures/tap';
import { type FoldTransform, IDENTITY_FOLD, pinchFoldTransform } from '../ui/motion/fold-transform';
import { Menu, MenuItem } from '../ui/overlay/menu';
import { Tile } from '../ui/tiles/tile';
import { TileArt } from '../ui/tiles/tile-art';
import { Specimen, useSample } from './specimen';

export function Gestures() {
  const sampleText = useSample();
  const [report, setReport] = useState('');
  const [held, setHeld] = useState<HoldTarget | null>(null);
  // Created once by the state initialiser, because the detector has to remember a first tap across
  // renders to tell a double tap from two single ones. A click made from the keyboard has a detail
  // of 0, so it is passed on without a position.
  const [taps] = useState(() =>
    createTapDetector(DOUBLE_TAP.tableTile, ({ type, tap }) => setReport(`${type} ${tap.key}`)),
  );
  const hold = usePressHold({
    ...PRESS_LIMITS.folderMember,
    // Cancels the tap detector before the menu opens, so that one press does not count as both a
    // tap and a hold.
    onHold: (target) => {
      taps.cancel();
      setHeld(target);
    },
  });
  return (
    <Specimen id="gestures" title={sampleText('Tippen, halten, zusammenziehen', 'انقر، اضغط مطولًا، قرّب')}>
      <div className="flow things">
        {['note', 'task', 'book'].map((kind) => (
          <Tile
            key={kind}
            name={kind}
            {...hold}
            onClick={({ detail, clientX, clientY, timeStamp }) =>
              taps.tap({ key: kind, at: detail > 0 ? { x: clientX, y: clientY } : undefined }, timeStamp)
            }
          >
            <TileArt plane="order" name={kind} />
          </Tile>
        ))}
      </div>
      <output>{report || sampleText('Einmal, zweimal oder lange', 'مرة أو مرتين أو مطولًا')}</output>
      <Menu open={held !== null} onClose={() => setHeld(null)} anchor={held} label={sampleText('Element', 'عنصر')}>
        <MenuItem onSelect={() => setReport('rename')}>{sampleText('Umbenennen', 'أعد التسمية')}</MenuItem>
      </Menu>
      <Foldable />
    </Specimen>
  );
}

/** A surface that follows a pinch and returns to its place. */
function Foldable() {
  const sampleText = useSample();
  const surface = useRef<HTMLDivElement>(null);
  const [isClosed, setIsClosed] = useState(false);
  // Writes to the element directly, so a pinch can move it without a render. CSS inset takes the
  // vertical distance first, hence insetY before insetX.
  const fold = ({ x, y, scale, insetX, insetY, radius }: FoldTransform) => {
    if (!surface.current) return;
    surface.current.style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
    surface.current.style.clipPath = `inset(${insetY}px ${insetX}px round ${radius}px)`;
  };
  usePinch(surface, {
    move: (anchor, current, ratio) => {
      // These are layout sizes, which a transform does not change: a surface 300 pixels wide still
      // measures 300 at a scale of 0.5. A measured screen box would shrink with the fold and feed
      // back into the next step.
      const { offsetWidth: width, offsetHeight: height } = surface.current!;
      fold(pinchFoldTransform({ width, height }, anchor, current, ratio));
    },
    end: (closing) => {
      // The surface goes back to its place whether or not the pinch closed it. Only the text below
      // keeps the outcome.
      fold(IDENTITY_FOLD);
      setIsClosed(closing);
    },
  });
  return (
    <div ref={surface} className="foldable">
      {isClosed
        ? sampleText('Zusammengezogen', 'مقرّب')
        : sampleText('Zieh hier zwei Finger zusammen', 'قرّب إصبعين هنا')}
    </div>
  );
}
