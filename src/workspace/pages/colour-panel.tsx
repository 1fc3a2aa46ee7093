import { localizedText } from '../../base/languages';
import { LAYER_COLOR_LABEL } from '../../content/texts/workspace-labels';
import { DEFAULT_PLANE_PAPERS, PLANE_PAPER_PALETTE, type Plane } from '../../content/vocabulary/planes';
import { useLocale } from '../../shell/language/locale';
import { Sheet } from '../../ui/overlay/sheet';
import { Palette } from '../../ui/pieces/palette';

const BLACK = { Black: '#121813' };

const PAPER_NAMES = {
  Mist: localizedText('Nebel', 'Mist', 'Brume', 'ضبابي', 'Sis', 'Niebla'),
  Sage: localizedText('Salbei', 'Sage', 'Sauge', 'أخضر المريمية', 'Adaçayı yeşili', 'Salvia'),
  Sand: localizedText('Sand', 'Sand', 'Sable', 'رملي', 'Kum', 'Arena'),
  Lilac: localizedText('Flieder', 'Lilac', 'Lilas', 'ليلكي', 'Leylak', 'Lila'),
  Rose: localizedText('Rosé', 'Rose', 'Rosé', 'وردي', 'Gül', 'Rosado'),
  Linen: localizedText('Leinen', 'Linen', 'Lin', 'كتاني', 'Keten', 'Lino'),
  Black: localizedText('Schwarz', 'Black', 'Noir', 'أسود', 'Siyah', 'Negro'),
  White: localizedText('Weiß', 'White', 'Blanc', 'أبيض', 'Beyaz', 'Blanco'),
  Cream: localizedText('Creme', 'Cream', 'Crème', 'كريمي', 'Krem', 'Crema'),
};

type PaperName = keyof typeof PAPER_NAMES;

/** The background colours to choose from. */
const PLANE_PALETTES: Readonly<Record<Plane, Readonly<Partial<Record<PaperName, string>>>>> = {
  atlas: PLANE_PAPER_PALETTE,
  elements: { ...PLANE_PAPER_PALETTE, ...BLACK },
  order: { ...PLANE_PAPER_PALETTE, ...BLACK, White: '#ffffff', Cream: DEFAULT_PLANE_PAPERS.order },
};

interface ColourPanelProps {
  plane: Plane;
  colour: string;
  onColour(colour: string): void;
  onClose(): void;
}

/** The background colours of a plane. */
export function ColourPanel({ plane, colour, onColour, onClose }: ColourPanelProps) {
  const { p } = useLocale();
  return (
    <Sheet open onClose={onClose} history={false} title={p(LAYER_COLOR_LABEL)}>
      <Palette
        label={p(LAYER_COLOR_LABEL)}
        className="kfw-papers"
        options={Object.entries(PLANE_PALETTES[plane]).map(([name, paper]) => ({
          value: paper,
          name: p(PAPER_NAMES[name as PaperName]),
          style: { background: paper },
        }))}
        value={colour.toLowerCase()}
        onChoose={(paper) => {
          onColour(paper);
          onClose();
        }}
      />
    </Sheet>
  );
}
