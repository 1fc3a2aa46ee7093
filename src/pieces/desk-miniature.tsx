import { once } from '../base/memoize';
import { ATLAS_VOLUMES } from '../content/library/volumes';
import { createBoard } from '../model/board/create';
import { importAtlasVolume } from '../model/catalogue-import/take-library';
import { categoryListItems } from '../model/collection/category-items';
import { placeDeskBooks } from '../model/desk/desk-layout';
import { saveDeskState } from '../model/desk/desk-store';
import { emptyDeskState } from '../model/records/desk-state';
import { ReadingDeskView } from '../readers';
import { Specimen, useSample } from './specimen';

/** A project with some volumes of the library on its desk. */
const sampleDesk = once(() => {
  const root = ATLAS_VOLUMES.slice(0, 6).reduce(
    (before, volume) => importAtlasVolume(before, volume).root,
    createBoard('Lesetisch'),
  );
  const desk = placeDeskBooks(emptyDeskState(), categoryListItems(root, 'bib'));
  return saveDeskState(root, { ...desk, camera: { x: 0, y: 0, scale: 0.5 } });
});

const nothing = () => undefined;

/** The reading desk as a small picture. */
export function SmallDesk() {
  const sampleText = useSample();
  const root = sampleDesk();
  return (
    <Specimen id="desk" title={sampleText('Lesetisch im Kleinen', 'طاولة القراءة مصغرة')}>
      <div className="small-desk">
        <ReadingDeskView
          preview
          papersOnly
          root={root}
          items={categoryListItems(root, 'bib')}
          getRoot={() => root}
          onDocumentChange={nothing as never}
          onOpen={nothing}
          onOrder={nothing}
        />
      </div>
    </Specimen>
  );
}
