/*
 * Gives the sample pages their titled sections and their choice between two texts written at the
 * call.
 */
import type { ReactNode } from 'react';
import { useLocale } from '../shell/language/locale';

/** Returns a function that picks the German or Arabic sample text. */
export function useSample() {
  const { locale } = useLocale();
  // Only 'ar' selects the Arabic text; any other locale gets the German one.
  return (german: string, arabic: string) => (locale === 'ar' ? arabic : german);
}

interface SpecimenProps {
  id: string;
  title: string;
  wide?: boolean;
  children: ReactNode;
}

export function Specimen({ id, title, wide, children }: SpecimenProps) {
  return (
    <section id={id} className={wide ? 'wide' : undefined}>
      <h2>{title}</h2>
      {children}
    </section>
  );
}
