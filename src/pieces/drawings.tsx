import type { ReactNode } from 'react';
import { ICON_ALIAS_GROUPS } from '../content/drawings/icon-aliases';
import { ICON_PATHS, type IconName } from '../content/drawings/icon-paths';
import { MOTIF_PATHS } from '../content/drawings/motif-paths';
import { MAP_GLYPHS, MAP_NAVIGATION_PICTURES } from '../content/vocabulary/planes';
import { NODE_SHAPES } from '../model/board/vocabulary';
import { Icon } from '../ui/icons/icon';
import { MapIcon } from '../ui/icons/map-icon';
import { MotifIcon } from '../ui/icons/motif-icon';
import { ShapeGlyph } from '../ui/icons/shape-glyph';
import { PlainSymbolIcon } from '../ui/icons/system-icon';
import { Specimen, useSample } from './specimen';

/** A name that exists on every object but in no table: it must show the default icon. */
const NOBODYS_NAME = 'constructor';

const namesOf = (table: object) => [...Object.keys(table), NOBODYS_NAME];

function Sheet({ names, draw }: { names: readonly string[]; draw: (name: string) => ReactNode }) {
  return (
    <div className="drawings">
      {names.map((name) => (
        <figure key={name} data-name={name}>
          {draw(name)}
          <figcaption>{name}</figcaption>
        </figure>
      ))}
    </div>
  );
}

export function Drawings() {
  const sampleText = useSample();
  const maps = Object.keys({ ...MAP_NAVIGATION_PICTURES, ...MAP_GLYPHS });
  return (
    <>
      <Specimen wide id="system-icons" title={sampleText('Systemzeichen', 'أيقونات النظام')}>
        <Sheet names={namesOf(ICON_ALIAS_GROUPS)} draw={(name) => <PlainSymbolIcon name={name} />} />
      </Specimen>
      <Specimen wide id="motifs" title={sampleText('Motive', 'الرسوم')}>
        <Sheet names={namesOf(MOTIF_PATHS)} draw={(name) => <MotifIcon name={name} />} />
      </Specimen>
      <Specimen wide id="icons" title={sampleText('Werkzeugzeichen', 'رموز الأدوات')}>
        <Sheet names={Object.keys(ICON_PATHS)} draw={(name) => <Icon name={name as IconName} />} />
      </Specimen>
      <Specimen wide id="maps" title={sampleText('Orte', 'الأماكن')}>
        <Sheet names={maps} draw={(map) => <MapIcon map={map} />} />
      </Specimen>
      <Specimen wide id="shapes" title={sampleText('Formen', 'الأشكال')}>
        <Sheet names={NODE_SHAPES} draw={(name) => <ShapeGlyph shape={name as (typeof NODE_SHAPES)[number]} />} />
      </Specimen>
    </>
  );
}
