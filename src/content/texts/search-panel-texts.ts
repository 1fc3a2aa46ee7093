import { type LocalizedText, localizedText } from '../../base/languages';

/** Labels of the search panel on the main map. */
export const SEARCH_PANEL_TEXTS = {
  next: localizedText(
    'Inhalte ansehen',
    'View content',
    'Voir le contenu',
    'عرض المحتوى',
    'İçeriğe bak',
    'Ver el contenido',
  ),
  tutorialExample: localizedText(
    'Übungsbeispiel · verändert deine Ordnung nicht',
    'Practice example · does not change your order',
    'Exemple d’exercice · ne change rien à ton ordre',
    'مثال للتدريب · لا يغيّر ترتيبك',
    'Alıştırma örneği · düzenini değiştirmez',
    'Ejemplo de práctica · no cambia tu orden',
  ),
} satisfies Record<string, LocalizedText>;
