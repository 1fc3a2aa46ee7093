import { localizedText, sameText } from '../../base/languages';
import { COLLECTED_LINES_LABEL, PUBLIC_LINES_LABEL } from '../../content/texts/workspace-labels';
import type { FoundationMap } from '../../content/vocabulary/planes';
import { webHostUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { hasNativeBridge } from '../../shell/native/bridge';
import { Empty } from '../../ui/pieces/empty';
import './web-page-link.css';

const MESSENGER = sameText('Messenger');

const PAGES = {
  'public-lines': {
    title: PUBLIC_LINES_LABEL,
    motif: 'line',
    text: localizedText(
      'Was andere veröffentlichen, liest und sammelst du auf der Webseite von Korvo Ruv. Deine Projekte sind dort dieselben.',
      'On the Korvo Ruv web page you can read and collect what others publish. Your projects are there, too.',
      'Ce que d’autres publient se lit et se collecte sur la page web de Korvo Ruv. Tes projets y sont les mêmes.',
      'تقرأ ما ينشره الآخرون وتجمعه على صفحة Korvo Ruv على الويب. مشاريعك هناك هي نفسها.',
      'Başkalarının yayımladıklarını Korvo Ruv’un web sayfasında okur ve toplarsın. Projelerin orada da aynıdır.',
      'Lo que publican otras personas lo lees y guardas en la página web de Korvo Ruv. Allí tus proyectos son los mismos.',
    ),
  },
  'collected-lines': {
    title: COLLECTED_LINES_LABEL,
    motif: 'line',
    text: localizedText(
      'Deine gesammelten Lines liegen in deinem Konto, auf der Webseite von Korvo Ruv.',
      'Your collected Lines are in your account, on the Korvo Ruv web page.',
      'Tes Lines collectionnées se trouvent dans ton compte, sur la page web de Korvo Ruv.',
      'الخطوط التي جمعتها موجودة في حسابك على صفحة Korvo Ruv على الويب.',
      'Topladığın Line’lar hesabında, Korvo Ruv’un web sayfasında durur.',
      'Tus Lines guardadas están en tu cuenta, en la página web de Korvo Ruv.',
    ),
  },
  'line-messenger': {
    title: MESSENGER,
    motif: 'message',
    text: localizedText(
      'Deine Nachrichten liegen in deinem Konto, auf der Webseite von Korvo Ruv.',
      'Your messages are in your account, on the Korvo Ruv web page.',
      'Tes messages se trouvent dans ton compte, sur la page web de Korvo Ruv.',
      'رسائلك موجودة في حسابك على صفحة Korvo Ruv على الويب.',
      'Mesajların hesabında, Korvo Ruv’un web sayfasında durur.',
      'Tus mensajes están en tu cuenta, en la página web de Korvo Ruv.',
    ),
  },
} as const;

/** Leads from the app to a page that needs an account, which only the web has. */
export function WebPageLink({ view }: { view: FoundationMap }) {
  const { p, link } = useLocale();
  const { title, motif, text } = PAGES[view];
  return (
    <div className="korvo-web-page-link kfw-list">
      <Empty motif={motif}>{p(text)}</Empty>
      <a
        className="k-button main"
        href={webHostUrl(link(`/plexa/app?map=${view}`))}
        target={hasNativeBridge() ? undefined : '_blank'}
        rel="noopener noreferrer"
      >
        {p(title)}
      </a>
    </div>
  );
}
