import { LAYER_COLOR_LABEL } from '../../content/texts/workspace-labels';
import { DEFAULT_PLANE_PAPERS, PLANE_PAPER_PALETTE, type Plane } from '../../content/vocabulary/planes';
import { useLocale } from '../../shell/language/locale';
import { Sheet } from '../../ui/overlay/sheet';
import { Palette } from '../../ui/pieces/palette';

const BLACK = { Black: '#121813' };

/** The background colours to choose from, by displayed name. */
const PLANE_PALETTES: Readonly<Record<Plane, Readonly<Record<string, string>>>> = {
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
      <div lang="en">
        <Palette
          label="Layer color"
          className="kfw-papers"
          options={Object.entries(PLANE_PALETTES[plane]).map(([name, paper]) => ({
            value: paper,
            name,
            style: { background: paper },
          }))}
          value={colour.toLowerCase()}
          onChoose={(paper) => {
            onColour(paper);
            onClose();
          }}
        />
      </div>
    </Sheet>
  );
}
