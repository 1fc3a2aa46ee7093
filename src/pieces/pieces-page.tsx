/*
 * Shows one part of the collection of components at a time. The part is first read from the
 * address and afterwards set by the switches. Changing it unmounts the part before, whose local
 * state is lost. The 'pieces' part is imported with the page, while the others come through
 * dynamic imports.
 */
import { useState } from 'react';
import { lazyScreen } from '../ui/lazy-screen';
import { Actions } from './actions';
import { Crop } from './crop';
import { Drawings } from './drawings';
import { Fields } from './fields';
import { Gestures } from './gestures';
import { Looks } from './looks';
import { Messages } from './messages';
import { Overlays } from './overlays';
import './pieces-page.css';
import { fromAddress, PARTS, Switches } from './switches';
import { Things } from './things';
import { Tiles } from './tiles';

/**
 * The module exports its component by name, so it is picked out of the loaded module before
 * lazyScreen gets it. The three below do the same.
 */
const Catalogue = lazyScreen(() => import('./catalogue').then((module) => module.Catalogue));
const Elements = lazyScreen(() => import('./element-looks/elements').then((module) => module.Elements));
const Reading = lazyScreen(() => import('./reading').then((module) => module.Reading));
const Pages = lazyScreen(() => import('./pages').then((module) => module.Pages));

/** All shared components with live examples, for development and tests. */
export function PiecesPage() {
  // The function form reads the address for the initial value only, not again on every render.
  const [part, setPart] = useState(() => fromAddress('part', PARTS, 'pieces'));
  return (
    <div className="pieces">
      <Switches part={part} onPart={setPart} />
      <main>
        {part === 'pieces' && <Pieces />}
        {part === 'elements' && <Elements />}
        {part === 'reading' && <Reading />}
        {part === 'pages' && <Pages />}
        {part === 'catalogue' && <Catalogue />}
      </main>
    </div>
  );
}

function Pieces() {
  return (
    <>
      <Looks />
      <Actions />
      <Things />
      <Messages />
      <Fields />
      <Crop />
      <Overlays />
      <Gestures />
      <Tiles />
      <Drawings />
    </>
  );
}
