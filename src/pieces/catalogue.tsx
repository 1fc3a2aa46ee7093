import { useState } from 'react';
import type { CatalogueEntry } from '../model/public-map/catalogue-entry';
import { flattenEntries } from '../model/public-map/entry-tree';
import { projectMap } from '../model/public-map/project-map';
import { PublicCatalogueList } from '../online';
import { Specimen } from './specimen';

const ROOT: CatalogueEntry = {
  id: 'public-map',
  title: 'Elements',
  body: '',
  source: '',
  contentType: 'category',
  children: projectMap(),
};

/** The list of public elements with its search and filters, which the app's single shelf doesn't show. */
export function Catalogue() {
  const [path, setPath] = useState<readonly CatalogueEntry[]>([ROOT]);
  return (
    <Specimen wide id="catalogue" title="Katalog">
      <div className="k-place pages">
        <PublicCatalogueList
          order={path.at(-1)!}
          roots={projectMap()}
          entries={flattenEntries(projectMap())}
          onOpen={(entry) => entry.children && setPath([...path, entry])}
          onBack={() => path.length > 1 && setPath(path.slice(0, -1))}
          onOrganize={() => {}}
        />
      </div>
    </Specimen>
  );
}
