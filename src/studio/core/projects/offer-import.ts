import { localizedText, textForLocale } from '../../../base/languages';
import { pickFiles } from '../../../shell/files/pick-files';
import { pageLocale } from '../../../shell/language/page-locale';
import { forgetWork } from '../../../shell/projects';
import { showNotice } from '../../../ui/notices/notices';
import { PROJECTS_LABELS } from '../../view/projects-labels';
import type { ProjectFiles } from './project-files';

const LOST = localizedText(
  'Dieser Browser hat deine Daten nicht mehr.',
  'This browser no longer has your data.',
  'Ce navigateur n’a plus tes données.',
  'لم تعد بياناتك في هذا المتصفح.',
  'Verilerin artık bu tarayıcıda değil.',
  'Este navegador ya no tiene tus datos.',
);

const HELP = localizedText(
  'Manche Browser löschen sie nach einer Weile von selbst. Hast du dein Projekt als Datei gesichert, kannst du es importieren.',
  'Some browsers delete it by themselves after a while. If you saved your project as a file, you can import it.',
  'Certains navigateurs les effacent d’eux-mêmes au bout d’un moment. Si tu as enregistré ton projet dans un fichier, tu peux l’importer.',
  'بعض المتصفحات تحذفها من تلقاء نفسها بعد فترة. إن كنت قد حفظت مشروعك في ملف فيمكنك استيراده.',
  'Bazı tarayıcılar verileri bir süre sonra kendiliğinden siler. Projeni dosya olarak kaydettiysen onu içe aktarabilirsin.',
  'Algunos navegadores los borran solos al cabo de un tiempo. Si guardaste tu proyecto como archivo, puedes importarlo.',
);

const START_AFRESH = localizedText(
  'Neu beginnen',
  'Start afresh',
  'Repartir de zéro',
  'البدء من جديد',
  'Baştan başla',
  'Empezar de cero',
);

/** Tells people whose projects the browser has deleted why they see an empty one, and takes the file that they may have. */
export function offerImport({ importProjectFile }: ProjectFiles): void {
  const locale = pageLocale();
  const pick = async () => {
    const [file] = await pickFiles({ accept: '.json,application/json' });
    if (file) await importProjectFile(file);
  };
  showNotice({
    id: 'lost',
    text: textForLocale(LOST, locale),
    more: textForLocale(HELP, locale),
    action: { label: textForLocale(PROJECTS_LABELS.import, locale), run: () => void pick() },
    otherAction: { label: textForLocale(START_AFRESH, locale), run: forgetWork },
    waits: true,
  });
}
