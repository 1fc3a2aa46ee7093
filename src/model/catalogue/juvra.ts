import { type Locale, localizedText, textForLocale } from '../../base/languages';
import { SITE_ORIGIN } from '../../content/settings';
import { JUVRA_ENTRY_ID } from '../records/legal-module';
import type { AtlasEntry } from './atlas-entry';

export { JUVRA_ENTRY_ID };

export const JUVRA_INTRO_ENTRY_ID = 'korvo:juvra:intro';

/** Knowledge entries that are installed with the module. */
export const JUVRA_LAW_AREAS = ['civil', 'criminal', 'public-law'] as const;

/** The module's page, as a path of the app. */
export const JUVRA_PAGE = '/plexa/juvra-line/index.html';

const INTRODUCTION = localizedText('Einführung', 'Introduction', 'Introduction', 'مدخل', 'Giriş', 'Introducción');

const DESCRIPTION = localizedText(
  'Öffne Zivilrecht, Strafrecht oder Öffentliches Recht in Elements. In Order gehst du von einem Verhältnis über die Pflichten zur passenden Norm. Das sind Grundzüge, kein Rat für deinen Fall.',
  'Open civil law, criminal law or public law in Elements. In Order, follow a relationship through its obligations to the applicable provision. These are the basics, not advice for your case.',
  'Ouvre le droit civil, le droit pénal ou le droit public dans Elements. Dans Order, tu pars d’un rapport juridique et passes par les obligations jusqu’à la norme applicable. Ce sont des notions de base, pas un conseil pour ton cas.',
  'افتح القانون المدني أو الجنائي أو العام في Elements. وفي Order تنتقل من العلاقة عبر الالتزامات إلى القاعدة المناسبة. هذه مبادئ عامة، وليست مشورة في حالتك.',
  'Elements’te medeni hukuku, ceza hukukunu ya da kamu hukukunu aç. Order’da bir ilişkiden yükümlülüklere, oradan uygun hükme gidersin. Bunlar temel bilgilerdir, senin durumun için hukuki tavsiye değildir.',
  'Abre el derecho civil, el derecho penal o el derecho público en Elements. En Order vas de una relación, pasando por las obligaciones, a la norma que corresponde. Son nociones básicas, no un consejo para tu caso.',
);

/** The atlas entries of the module and its introduction. */
export function buildJuvraEntries(locale: Locale): { root: AtlasEntry; intro: AtlasEntry } {
  const url = SITE_ORIGIN + JUVRA_PAGE;
  const root: AtlasEntry = {
    id: JUVRA_ENTRY_ID,
    title: 'Juvra',
    body: textForLocale(DESCRIPTION, locale),
    url,
    sourceURI: url,
    source: 'Korvo Ruv',
    visibility: 'public',
    category: 'law',
    kind: 'project',
    language: locale,
    image: '/plexa/assets/korvo-navigation/juvra.webp',
  };
  const start = `${url}#einfuhrung`;
  const intro: AtlasEntry = {
    ...root,
    id: JUVRA_INTRO_ENTRY_ID,
    title: `${textForLocale(INTRODUCTION, locale)} · Juvra`,
    url: start,
    sourceURI: start,
    kind: 'website',
  };
  return { root, intro };
}
