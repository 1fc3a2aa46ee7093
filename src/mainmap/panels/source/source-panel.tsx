import { pinWebsite, pinWebsites } from '../../operations/tiles/pin-website';
import { useMap, useMapState } from '../../state/map-context';
import { SourceImportForm } from './source-import-form';

/** "Website als Line vorbereiten" */
export function SourcePanel() {
  const map = useMap();
  const address = useMapState(({ websiteDraft }) => websiteDraft);
  return (
    <SourceImportForm
      key={address}
      initialURL={address}
      onCreate={(reading, priorityText) => pinWebsite(map, reading, priorityText)}
      onBatch={(readings) => pinWebsites(map, readings)}
    />
  );
}
