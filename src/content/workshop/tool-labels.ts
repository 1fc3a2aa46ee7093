import { type LocalizedText, localizedText } from '../../base/languages';

/** What all tools of the workshop say. */
export const TOOL_LABELS = {
  collect: localizedText(
    'Als Element sichern',
    'Save as element',
    'Garder comme élément',
    'حفظ كعنصر',
    'Öğe olarak kaydet',
    'Guardar como elemento',
  ),
  collected: localizedText(
    'Gesichert. Du findest es in deinem Wissen.',
    'Saved. You will find it in your knowledge.',
    'Gardé. Tu le retrouves dans ton savoir.',
    'حُفظ. ستجده ضمن معرفتك.',
    'Kaydedildi. Bilgilerin arasında bulursun.',
    'Guardado. Lo encuentras en tu saber.',
  ),
  failed: localizedText(
    'Das ging nicht. Deine Angaben stehen noch hier.',
    'That didn’t work. Your entries are still here.',
    'Cela n’a pas marché. Tes données sont toujours là.',
    'لم ينجح ذلك. بياناتك ما زالت هنا.',
    'Bu olmadı. Girdiklerin hâlâ burada.',
    'No ha funcionado. Tus datos siguen aquí.',
  ),
} as const satisfies Record<string, LocalizedText>;
