import { FUNCTION_TEMPLATE_KEYS } from '../../content/concepts/function-templates';
import { conceptArt, conceptGlyph, type GlyphPart } from '../../content/drawings/concept-glyphs';

interface ConceptGlyphProps {
  /** The key of a concept. */
  kind: string;
  /** The state of the concept: it may change the drawing or its colour. */
  state?: string;
  small?: boolean;
}

export function ConceptGlyph({ kind, state = '', small }: ConceptGlyphProps) {
  return (
    <LinePicture
      className={small ? 'fb-glyph is-small' : 'fb-glyph'}
      state={state}
      strokeWidth={1.8}
      parts={conceptGlyph(kind, state)}
    />
  );
}

const HAVE_GLYPHS: ReadonlySet<string> = new Set(FUNCTION_TEMPLATE_KEYS);

export function ConceptArt({ kind, state = '' }: Omit<ConceptGlyphProps, 'small'>) {
  return (
    <div className="vx-ruv-art" data-concept={kind} aria-hidden="true">
      {HAVE_GLYPHS.has(kind) ? (
        <ConceptGlyph kind={kind} state={state} />
      ) : (
        <LinePicture strokeWidth={1.5} parts={conceptArt(kind)} />
      )}
    </div>
  );
}

interface LinePictureProps {
  className?: string;
  state?: string;
  strokeWidth: number;
  parts: readonly GlyphPart[];
}

function LinePicture({ className, state, strokeWidth, parts }: LinePictureProps) {
  return (
    <svg
      className={className}
      data-state={state}
      viewBox="0 0 120 100"
      fill="none"
      stroke="currentColor"
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      focusable="false"
    >
      {/* A part keeps its key in all states, so that CSS can animate it. */}
      {parts.map(({ tag: Part, key, ...shape }) => (
        <Part key={key} {...shape} />
      ))}
    </svg>
  );
}
