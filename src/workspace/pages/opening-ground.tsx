import { type ReactNode, useState } from 'react';
import { LandscapePicture } from '../../shell/landscape-picture';
import { firstViewOf } from '../navigation/first-view';
import { isPlaneCenterView, locateView } from '../navigation/plane-grid';
import '../workspace.css';
import { readPlaneColours } from '../../shell/workspace-records';
import { planeColourAttributes } from './plane-colours';

/** The background of the project that is being loaded. */
export function OpeningGround({ projectId, children }: { projectId: string; children: ReactNode }) {
  const [{ view, colours }] = useState(() => ({
    view: firstViewOf(projectId).view,
    colours: readPlaneColours(projectId),
  }));
  const { plane } = locateView(view);
  return (
    <div
      className="k k-place korvo-ground"
      data-workspace-level={plane}
      data-workspace-home={isPlaneCenterView(view)}
      {...planeColourAttributes(colours)}
    >
      <LandscapePicture plane={plane} isSmall />
      {children}
    </div>
  );
}
