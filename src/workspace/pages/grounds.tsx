import { useState } from 'react';
import { PLANES, type Plane } from '../../content/vocabulary/planes';
import type { BoardDocument } from '../../model/board/types';
import { planeWallpaperSource } from '../../model/editor/plane-wallpaper-source';
import { landscapeOf } from '../../shell/assets';
import { type PlaneColours, toneOf } from './plane-colours';

/** The nearest plane lies lowest, so that the way up uncovers nothing. */
const FROM_BELOW = PLANES.toReversed();

interface GroundsProps {
  root: BoardDocument;
  plane: Plane;
  colours: PlaneColours;
}

/** The paintings of all planes, behind all pages. They stay while pages move, and turn into each other. */
export function Grounds({ root, plane, colours }: GroundsProps) {
  const [isThere, setThere] = useState(false);
  const hasWallpaper = (level: Plane) => planeWallpaperSource(root, level) !== undefined;
  // The neighbours wait for the painting that one looks at.
  const isDrawn = (level: Plane) => level === plane || isThere || hasWallpaper(plane);
  return FROM_BELOW.map((level) => (
    <div key={level} className="k-ground" data-plane={level} data-tone={toneOf(colours[level])}>
      {hasWallpaper(level) ? (
        <div className="k-wallpaper" />
      ) : (
        isDrawn(level) && <Landscape plane={level} isCurrent={level === plane} onThere={() => setThere(true)} />
      )}
    </div>
  ));
}

interface LandscapeProps {
  plane: Plane;
  isCurrent: boolean;
  onThere(): void;
}

/** The smallest painting comes first; the one that fits the screen takes its place once one looks at it. */
function Landscape({ plane, isCurrent, onThere }: LandscapeProps) {
  const [isLoaded, setLoaded] = useState(false);
  const [isSharp, setSharp] = useState(false);
  if (isLoaded && isCurrent && !isSharp) setSharp(true);
  const { src, srcSet, sizes } = landscapeOf(plane);
  return (
    <img
      className="k-landscape"
      alt=""
      draggable={false}
      data-landscape={plane}
      src={src}
      srcSet={isSharp ? srcSet : undefined}
      sizes={sizes}
      onLoad={() => {
        setLoaded(true);
        onThere();
      }}
    />
  );
}
