/*
 * Shows the bar that switches part, plane, tone and language of the sample pages. Plane and tone
 * are kept here and written to the root element, the part belongs to the parent, and the language
 * goes through useLocale.
 */
import { useLayoutEffect, useState } from 'react';
import { PLANE_NAMES, PLANES, type Plane } from '../content/vocabulary/planes';
import { useLocale } from '../shell/language/locale';
import { Choice } from '../ui/pieces/choice';

const TONES = ['light', 'dark'] as const;
type Tone = (typeof TONES)[number];

/** Initial values come from the address: `?part=elements&plane=atlas&tone=dark&lang=ar`. */
export function fromAddress<Value extends string>(name: string, values: readonly Value[], fallback: Value): Value {
  const asked = new URLSearchParams(location.search).get(name);
  // Returns the entry from the list, not the raw text, so the result has the type Value without a
  // cast. With `?tone=dark` that is 'dark'; with `?tone=blue`, or no tone at all, it is the
  // fallback.
  return values.find((value) => value === asked) ?? fallback;
}

/**
 * The options of the first Choice repeat these values with their labels, so a new part has to be
 * added there as well.
 */
export const PARTS = ['pieces', 'elements', 'reading', 'pages', 'catalogue'] as const;
export type Part = (typeof PARTS)[number];

export function Switches({ part, onPart }: { part: Part; onPart: (part: Part) => void }) {
  const { locale, setLocale } = useLocale();
  // The address is read once, on the first render. Later choices change only the state.
  const [plane, setPlane] = useState<Plane>(() => fromAddress('plane', PLANES, 'order'));
  const [tone, setTone] = useState<Tone>(() => fromAddress('tone', TONES, 'light'));

  // Set on the document, so that dialogs use it too.
  useLayoutEffect(() => {
    // A layout effect runs before the browser paints, so a change of plane or tone never shows a
    // frame in the old look.
    const { dataset } = document.documentElement;
    dataset.plane = plane;
    dataset.tone = tone;
  }, [plane, tone]);

  return (
    <nav className="switches">
      <Choice
        label="Teil"
        options={[
          { value: 'pieces', label: 'Bausteine' },
          { value: 'elements', label: 'Elemente' },
          { value: 'reading', label: 'Lesen' },
          { value: 'pages', label: 'Seiten' },
          { value: 'catalogue', label: 'Katalog' },
        ]}
        value={part}
        onChange={onPart}
      />
      <Choice
        label="Ebene"
        options={PLANES.map((value, index) => ({ value, label: PLANE_NAMES[index] ?? value }))}
        value={plane}
        onChange={setPlane}
      />
      <Choice
        label="Papier"
        options={[
          { value: 'light', label: 'Hell' },
          { value: 'dark', label: 'Dunkel' },
        ]}
        value={tone}
        onChange={setTone}
      />
      <Choice
        label="Richtung"
        options={[
          { value: 'de', label: 'Deutsch' },
          { value: 'ar', label: 'العربية' },
        ]}
        value={locale === 'ar' ? 'ar' : 'de'}
        onChange={setLocale}
      />
    </nav>
  );
}
