import type { ReactNode } from 'react';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { useLocale } from '../../shell/language/locale';
import { Empty } from '../../ui/pieces/empty';
import { ATLAS_LABELS } from '../atlas-labels';

interface PackageListProps {
  title: string;
  hits: readonly CatalogueHit[];
  tiles(hits: readonly CatalogueHit[]): ReactNode;
  /** A tool beside the title. */
  children?: ReactNode;
}

/** The packages with a word or a kind of things. */
export function PackageList({ title, hits, tiles, children }: PackageListProps) {
  const { p } = useLocale();
  return (
    <>
      <header>
        <h2 className="k-h" dir="auto">
          {title}
        </h2>
        {children}
      </header>
      {hits.length > 0 ? tiles(hits) : <Empty motif="package">{p(ATLAS_LABELS.empty)}</Empty>}
    </>
  );
}
