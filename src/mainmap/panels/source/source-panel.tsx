import { refuse } from '../../../base/refuse';
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { addLinkNodes } from '../../../model/catalogue-import/website-element';
import type { WebsiteReading } from '../../../model/public-map/website-reading';
import { say } from '../../operations/say';
import { pinWebsite } from '../../operations/tiles/pin-website';
import { closedLine } from '../../operations/view-steps';
import { useMap, useMapState } from '../../state/map-context';
import { SourceImportForm } from './source-import-form';

/** "Website als Line vorbereiten" */
export function SourcePanel() {
  const map = useMap();
  const address = useMapState(({ websiteDraft }) => websiteDraft);
  const addAll = (readings: readonly WebsiteReading[]) => {
    const { getBoard, onChange } = map.host();
    if (onChange(addLinkNodes(getBoard(), readings)) === false) refuse('refused');
    map.store.setState({ ...closedLine, toolPanel: null });
    say(PUBLIC_MAP_LABELS.pinned);
  };
  return (
    <SourceImportForm
      key={address}
      initialURL={address}
      onCreate={(reading, priorityText) => pinWebsite(map, reading, priorityText)}
      onBatch={addAll}
    />
  );
}
