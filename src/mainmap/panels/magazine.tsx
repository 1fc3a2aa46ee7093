import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../../model/board/types';
import { ensureMagazineElement } from '../../model/catalogue-import/keep-magazine';
import { categoryMembers } from '../../model/categories/category-members';
import { findMagazineElement } from '../../model/collection/magazine-element';
import { planMagazine } from '../../model/time/plan-magazine';
import { MagazineReader } from '../../readers';
import { changeProject } from '../../ui/change-project';
import { currentCategory } from '../camera/current-view';
import { useMap, useMapState } from '../state/map-context';

/** The magazine over the map, as long as it is read. */
export function Magazine() {
  const isOpen = useMapState(({ magazineReaderOpen }) => magazineReaderOpen);
  return isOpen ? <OpenMagazine /> : null;
}

function OpenMagazine() {
  const map = useMap();
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const id = useMapState((state, host) => currentCategory(state, host).id);
  const name = useMapState((state, host) => currentCategory(state, host).title);
  const magazine = findMagazineElement(root)?.node;
  /** The reader tells when something was refused. */
  const keep = (operation: (newest: BoardDocument) => BoardDocument) => {
    if (!changeProject(map.host(), operation)) refuse('refused');
    map.host().onInteraction?.({ type: 'assignment', value: 0 });
  };
  return (
    <MagazineReader
      categoryName={name}
      collected={categoryMembers(root, id).some(({ node }) => node === magazine)}
      onClose={() => map.store.setState({ magazineReaderOpen: false })}
      onOrder={async () => keep((newest) => ensureMagazineElement(newest, false, id))}
      onHome={async () => keep((newest) => ensureMagazineElement(newest, true, newest.id))}
      onSchedule={async (moment) => keep((newest) => planMagazine(newest, moment, id))}
    />
  );
}
