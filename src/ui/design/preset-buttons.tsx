import { STYLE_PRESETS } from '../../content/looks/card-styles';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { FONT_STACKS } from '../../model/board/vocabulary';
import { useLocale } from '../../shell/language/locale';

type PresetName = keyof typeof STYLE_PRESETS;

/** Buttons for complete styles, each in its own style. */
export function PresetButtons({ onChoose }: { onChoose: (name: PresetName) => void }) {
  const { p } = useLocale();
  return (
    // Always on a light background, for which these colours were chosen.
    <div className="vx-design-presets" data-tone="light">
      {(Object.keys(STYLE_PRESETS) as PresetName[]).map((name) => {
        const { fill, fill2, gradient, color, stroke, radius, font, bold } = STYLE_PRESETS[name];
        return (
          <button
            key={name}
            type="button"
            style={{
              background: gradient
                ? `linear-gradient(135deg, ${fill}, ${fill2})`
                : fill === 'transparent'
                  ? undefined
                  : fill,
              color,
              borderColor: stroke,
              borderRadius: radius,
              fontFamily: FONT_STACKS[font],
              fontWeight: bold ? 700 : 400,
            }}
            onClick={() => onChoose(name)}
          >
            {p(DESIGN_LABELS[name])}
          </button>
        );
      })}
    </div>
  );
}
