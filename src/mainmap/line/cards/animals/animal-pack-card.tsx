/*
 * Connects the learning pack to the project. It watches the root board to see whether the pack is
 * already there, and on request adds the pack's element to the board on show.
 */
import { PUBLIC_MAP_LABELS } from '../../../../content/texts/map-labels';
import { createAnimalPackNode, hasAnimalPack } from '../../../../model/catalogue-import/animal-pack';
import { editRoot } from '../../../../model/edit/edit-root';
import { placeNode } from '../../../../model/edit/placing/place-node';
import { changeProject } from '../../../../ui/change-project';
import { closeLine } from '../../../operations/places/open-line';
import { openMe } from '../../../operations/places/planes';
import { say } from '../../../operations/say';
import { useMap, useMapState } from '../../../state/map-context';
import { AnimalLearningPack } from './animal-learning-pack';

/** The pack in the line of its tile, from where it can be put into the order on show. */
export function AnimalPackCard() {
  const map = useMap();
  const isInstalled = useMapState((_state, { rootBoard }) => hasAnimalPack(rootBoard));
  const install = () => {
    // Asked for on the press, so the element goes to the board that is on show at that moment.
    const host = map.host();
    const isAdded = changeProject(host, (root) =>
      editRoot(root, (draft) => placeNode(draft, createAnimalPackNode, { boardId: host.getBoard().id })),
    );
    // If nothing was added, the line stays open and no message claims success.
    if (!isAdded) return;
    closeLine(map);
    openMe(map);
    say(PUBLIC_MAP_LABELS.pinned);
  };
  return <AnimalLearningPack installed={isInstalled} onInstall={install} />;
}
