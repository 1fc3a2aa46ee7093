import { useEffect, useEffectEvent } from 'react';
import { FOUNDATION_MAPS, type FoundationMap } from '../../content/vocabulary/planes';
import type { LineReference } from '../../model/lines/line-reference';
import { LineMessenger, LinesPanel } from '../../online';
import { isPackagedApp } from '../../shell/files/assets';
import type { LineTaking } from '../intake/line-order';
import { WebPageLink } from './web-page-link';

interface LinesPageProps extends LineTaking {
  view: FoundationMap;
}

/** Loaded ahead: a line that is being read can also be taken when the connection is gone. */
const prepareTaking = () =>
  Promise.all([
    import('../intake/line-order'),
    import('../order-table/show-on-table'),
    import('../order-table/order-table'),
  ]);

/** Published lines and their messenger. In the Android app a link leads to them, since accounts live on the web. */
export function LinesPage({ view, ...project }: LinesPageProps) {
  const isOnWeb = !isPackagedApp();
  const nameSections = useEffectEvent(async () => {
    const { nameTakenSections } = await import('../intake/line-names');
    await nameTakenSections(project);
  });
  useEffect(() => {
    if (isOnWeb) void prepareTaking().then(nameSections, () => {});
  }, [isOnWeb]);
  if (!isOnWeb) return <WebPageLink view={view} />;
  if (view === 'line-messenger') return <LineMessenger workspaceHref={`/plexa/app?map=${view}`} />;
  const take = async (line: LineReference) => {
    const { takeLineIntoOrder } = await import('../intake/line-order');
    await takeLineIntoOrder(project, line);
  };
  return <LinesPanel key={view} mode={FOUNDATION_MAPS[view]} onOrder={take} />;
}
