import { LAYER_COLOR_LABEL } from '../../content/texts/workspace-labels';
import { DEFAULT_PLANE_PAPERS, PLANE_PAPER_PALETTE, type Plane } from '../../content/vocabulary/planes';
import { useLocale } from '../../shell/language/locale';
import { Sheet } from '../../ui/overlay/sheet';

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
      <fieldset className="kfw-papers" lang="en" aria-label="Layer color">
        {Object.entries(PLANE_PALETTES[plane]).map(([name, paper]) => (
          <button
            key={name}
            type="button"
            aria-label={name}
            title={name}
            aria-pressed={paper === colour.toLowerCase()}
            style={{ background: paper }}
            onClick={() => {
              onColour(paper);
              onClose();
            }}
          />
        ))}
      </fieldset>
    </Sheet>
  );
}
