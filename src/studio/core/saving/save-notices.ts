import { localizedText, textForLocale } from '../../../base/languages';
import { errorCode } from '../../../base/refuse';
import { fillText } from '../../../base/text';
import { studioLabel } from '../../../content/texts/studio-labels';
import { pageLocale } from '../../../shell/language/page-locale';
import { isStorageRefused } from '../../../shell/stored';
import { type NoticeAction, showNotice } from '../../../ui/notices/notices';
import type { ProjectFiles } from '../projects/project-files';
import type { Projects } from '../projects/projects';
import type { StudioStore } from '../store';
import type { Autosave } from './autosave';

// Loads after the first screen, as soon as the page is idle.

const FAILED = localizedText(
  'Deine letzten Änderungen sind nicht gespeichert.',
  'Your latest changes aren’t saved.',
  'Tes dernières modifications ne sont pas enregistrées.',
  'لم تُحفظ تغييراتك الأخيرة.',
  'Son değişikliklerin kaydedilmedi.',
  'Tus últimos cambios no están guardados.',
);

const DEVICE_HELP = localizedText(
  'Schaffe Platz auf dem Gerät oder exportiere das Projekt.',
  'Free some space on the device or export the project.',
  'Libère de la place sur l’appareil ou exporte le projet.',
  'وفّر مساحة على الجهاز أو صدّر المشروع.',
  'Cihazda yer aç veya projeyi dışa aktar.',
  'Libera espacio en el dispositivo o exporta el proyecto.',
);

const SILENCE_HELP = localizedText(
  'Der Speicher des Geräts antwortet nicht. Sichere das Projekt als Datei, schließe alle Fenster von Korvo Ruv und öffne es neu.',
  'The device’s storage isn’t responding. Save the project as a file, close all windows of Korvo Ruv and open it again.',
  'Le stockage de l’appareil ne répond pas. Enregistre le projet dans un fichier, ferme toutes les fenêtres de Korvo Ruv et rouvre-le.',
  'ذاكرة الجهاز لا تستجيب. احفظ المشروع في ملف، ثم أغلق كل نوافذ Korvo Ruv وافتحه من جديد.',
  'Cihazın depolama alanı yanıt vermiyor. Projeyi dosya olarak kaydet, tüm Korvo Ruv pencerelerini kapat ve yeniden aç.',
  'El almacenamiento del dispositivo no responde. Guarda el proyecto como archivo, cierra todas las ventanas de Korvo Ruv y vuelve a abrirlo.',
);

const FAULT_HELP = localizedText(
  'Der Fehler liegt an Korvo Ruv, nicht an deinem Gerät. Sichere das Projekt als Datei, lade die Seite neu und importiere die Datei.',
  'The fault is in Korvo Ruv, not in your device. Save the project as a file, reload the page and import the file.',
  'L’erreur vient de Korvo Ruv, pas de ton appareil. Enregistre le projet dans un fichier, recharge la page et importe le fichier.',
  'الخطأ في Korvo Ruv، لا في جهازك. احفظ المشروع في ملف، ثم أعد تحميل الصفحة واستورد الملف.',
  'Hata cihazında değil, Korvo Ruv’da. Projeyi dosya olarak kaydet, sayfayı yenile ve dosyayı içe aktar.',
  'El fallo es de Korvo Ruv, no de tu dispositivo. Guarda el proyecto como archivo, recarga la página e importa el archivo.',
);

export const SAVE_AS_FILE = localizedText(
  'Als Datei sichern',
  'Save as a file',
  'Enregistrer dans un fichier',
  'حفظ في ملف',
  'Dosya olarak kaydet',
  'Guardar como archivo',
);

const CONFLICT = localizedText(
  '„{name}“ wurde in einem anderen Fenster geändert.',
  '“{name}” was changed in another window.',
  '« {name} » a été modifié dans une autre fenêtre.',
  'تم تغيير «{name}» في نافذة أخرى.',
  '“{name}” başka bir pencerede değiştirildi.',
  '«{name}» se ha cambiado en otra ventana.',
);

const CONFLICT_CHOICE = localizedText(
  'Beide Fassungen sind noch da. Womit machst du hier weiter?',
  'Both versions are still there. Which one do you continue with here?',
  'Les deux versions existent encore. Avec laquelle continues-tu ici ?',
  'النسختان ما زالتا موجودتين. بأيّهما تتابع هنا؟',
  'İki sürüm de duruyor. Burada hangisiyle devam ediyorsun?',
  'Las dos versiones siguen ahí. ¿Con cuál continúas aquí?',
);

const LOAD_NEWER = localizedText(
  'Neuere laden',
  'Load the newer one',
  'Charger la plus récente',
  'تحميل الأحدث',
  'Yenisini yükle',
  'Cargar la más reciente',
);

const KEEP_AS_COPY = localizedText(
  'Meine als Kopie behalten',
  'Keep mine as a copy',
  'Garder la mienne en copie',
  'الاحتفاظ بنسختي كنسخة منفصلة',
  'Benimkini kopya olarak sakla',
  'Conservar la mía como copia',
);

const NEWER_LOADED = localizedText(
  'Die neuere Fassung ist geladen.',
  'The newer version is loaded.',
  'La version la plus récente est chargée.',
  'تم تحميل النسخة الأحدث.',
  'Yeni sürüm yüklendi.',
  'Se ha cargado la versión más reciente.',
);

/** Ids of notices. */
const CONFLICT_NOTICE = 'conflict';
const FAULT_NOTICE = 'fault';

interface Parts {
  store: StudioStore;
  autosave: Autosave;
  projects: Projects;
  files: ProjectFiles;
}

/** Says why the last changes aren't saved, and how to keep them. */
export function tellSaveFailure(error: unknown, { store, autosave, projects, files }: Parts): void {
  // This has loaded meanwhile, and a later save may have succeeded.
  if (autosave.isSaved()) return;
  const locale = pageLocale();
  if (errorCode(error) !== 'conflict') {
    const isSilent = errorCode(error) === 'silent';
    const isDeviceToBlame = isSilent || error instanceof DOMException || errorCode(error) === 'storage';
    const help = isSilent ? SILENCE_HELP : isDeviceToBlame ? DEVICE_HELP : FAULT_HELP;
    const close = showNotice({
      text: textForLocale(FAILED, locale),
      more: isStorageRefused() ? studioLabel('storageRefused', locale) : textForLocale(help, locale),
      action: saveAsFile(files),
      // After a fault of the app the next save fails too, and there are three steps to read.
      ...(!isDeviceToBlame && { id: FAULT_NOTICE, untilChange: true, waits: true }),
    });
    const stop = store.subscribe(({ saveState }) => {
      if (saveState !== 'saved') return;
      close();
      stop();
    });
    return;
  }
  /** If the choice fails, the next save reports the conflict again. */
  const answer = (choose: () => Promise<void>) => choose().catch(autosave.saveNow);
  showNotice({
    id: CONFLICT_NOTICE,
    text: fillText(textForLocale(CONFLICT, locale), { name: store.getRoot().title }),
    more: textForLocale(CONFLICT_CHOICE, locale),
    action: { label: textForLocale(LOAD_NEWER, locale), run: () => void answer(projects.loadNewer) },
    otherAction: { label: textForLocale(KEEP_AS_COPY, locale), run: () => void answer(projects.keepAsCopy) },
    waits: true,
  });
}

/**
 * Says why the project can't be left. That follows from a failed save, so it comes after the notice of that, and takes
 * its place.
 */
export function tellSaveFirst(files: ProjectFiles): void {
  showNotice({ text: studioLabel('saveFirst', pageLocale()), action: saveAsFile(files) });
}

const saveAsFile = (files: ProjectFiles): NoticeAction => ({
  label: textForLocale(SAVE_AS_FILE, pageLocale()),
  run: () => void files.exportWorld(),
});

export function tellNewerLoaded(keepAsCopy: () => void): void {
  const locale = pageLocale();
  showNotice({
    text: textForLocale(NEWER_LOADED, locale),
    action: { label: textForLocale(KEEP_AS_COPY, locale), run: keepAsCopy },
    untilChange: true,
  });
}
