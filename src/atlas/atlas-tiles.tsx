import type { CatalogueHit } from '../model/catalogue/catalogue-hit';
import { packetShortLabel } from '../model/catalogue/library';
import { registerScheduleHit } from '../ui/element-marks';
import { Tile } from '../ui/tiles/tile';
import { TileArt } from '../ui/tiles/tile-art';
import type { AtlasLayout } from './screen-props';

interface AtlasTilesProps {
  hits: readonly CatalogueHit[];
  layout: AtlasLayout;
  onOpen(hit: CatalogueHit): void;
  /** The id of the hit to which the entry page leads. */
  entryTarget?: string;
}

/** The name of a hit's kind among the drawings. */
export const hitIcon = ({ kind }: Pick<CatalogueHit, 'kind'>): string => (kind === 'word' ? 'concept' : kind);

/** Whether the picture of a hit is the cover of a book, which stands upright. */
const isBookHit = ({ packet, book }: CatalogueHit): boolean => packet !== undefined || book !== undefined;

export function AtlasTiles({ hits, layout, onOpen, entryTarget }: AtlasTilesProps) {
  return (
    <div className="atlas-tiles" data-layout={layout}>
      {hits.map((hit) => (
        <Tile
          key={hit.id}
          ref={(tile) => registerScheduleHit(tile, hit)}
          name={layout === 'grid' ? packetShortLabel(hit.id, hit.title) : hit.title}
          aria-label={hit.title}
          data-atlas-entry-id={hit.id}
          data-element-kind={hit.kind}
          data-book={isBookHit(hit) || undefined}
          onClick={() => onOpen(hit)}
        >
          <TileArt
            plane="atlas"
            name={hitIcon(hit)}
            source={hit.image}
            lazy
            data-reading-tile={hit.kind === 'pdf' || undefined}
            data-atlas-entry-target={hit.id === entryTarget ? 'ruv' : undefined}
          />
        </Tile>
      ))}
    </div>
  );
}
