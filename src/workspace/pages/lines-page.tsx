import type { LineReference } from '../../model/lines/line-reference';
import { LinesPanel } from '../../online';
import { isPackagedApp } from '../../shell/assets';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import type { WorkspaceActions } from '../page-props';
import { WebDoor } from './web-door';

export type LinesView = 'public-lines' | 'collected-lines';

interface LinesPageProps
  extends Pick<TilesViewProps, 'getRoot' | 'onDocumentChange'>,
    Pick<WorkspaceActions, 'goToView'> {
  view: LinesView;
}

/** Published lines. In the Android app a link leads to them, since accounts live on the web. */
export function LinesPage({ view, ...project }: LinesPageProps) {
  if (isPackagedApp()) return <WebDoor view={view} />;
  const take = async (line: LineReference) => {
    const { takeLineIntoOrder } = await import('../intake/line-order');
    await takeLineIntoOrder(project, line);
  };
  return <LinesPanel key={view} mode={view === 'public-lines' ? 'atlas' : 'collection'} onOrder={take} />;
}
