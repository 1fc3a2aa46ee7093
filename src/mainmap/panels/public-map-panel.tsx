import { PublicMapSection } from '../../online';
import { closedLine } from '../operations/view-steps';
import { useMap, useMapState } from '../state/map-context';

export function PublicMapPanel() {
  const map = useMap();
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const openPage = () => {
    map.store.setState({ ...closedLine, toolPanel: null });
    map.host().onPublicDesign();
  };
  return <PublicMapSection root={root} onOpenPage={openPage} />;
}
