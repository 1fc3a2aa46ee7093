import { useState } from 'react';
import { PLANES, type Plane } from '../../content/vocabulary/planes';
import type { BoardDocument } from '../../model/board/types';
import { planeWallpaperSource } from '../../model/editor/plane-wallpaper-source';
import { LandscapePicture } from '../../shell/landscape-picture';
import type { PlaneColours } from '../../shell/workspace-records';
import { toneOf } from './plane-colours';

/** The nearest plane is at the bottom of the stack, so that moving up uncovers nothing. */
const FROM_BELOW = PLANES.toReversed();

interface GroundsProps {
  root: BoardDocument;
  plane: Plane;
  colours: PlaneColours;
}

/**
 * The background pictures of all planes, below all pages. They stay in place while pages slide, and fade into each
 * other.
 */
export function Grounds({ root, plane, colours }: GroundsProps) {
  const [isThere, setThere] = useState(false);
  const hasWallpaper = (level: Plane) => planeWallpaperSource(root, level) !== undefined;
  // Other planes load their pictures after the visible one.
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

/** The smallest size is loaded first, and replaced by a fitting one when the plane is visible. */
function Landscape({ plane, isCurrent, onThere }: LandscapeProps) {
  const [isLoaded, setLoaded] = useState(false);
  const [isSharp, setSharp] = useState(false);
  if (isLoaded && isCurrent && !isSharp) setSharp(true);
  return (
    <LandscapePicture
      plane={plane}
      isSmall={!isSharp}
      draggable={false}
      data-landscape={plane}
      onLoad={() => {
        setLoaded(true);
        onThere();
      }}
    />
  );
}
