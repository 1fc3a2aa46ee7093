/*
 * Holds the names of the player's controls and its error message, each in German, English, French,
 * Arabic, Turkish and Spanish, in that order.
 */
import { type LocalizedText, localizedText } from '../../base/languages';

/**
 * `satisfies` checks the entries but keeps their exact keys, so `MediaPlayer` can't ask for a
 * label that doesn't exist.
 */
export const PLAYER_LABELS = {
  play: localizedText('Abspielen', 'Play', 'Lecture', 'تشغيل', 'Oynat', 'Reproducir'),
  pause: localizedText('Anhalten', 'Pause', 'Pause', 'إيقاف مؤقت', 'Duraklat', 'Pausar'),
  position: localizedText('Stelle', 'Position', 'Position', 'الموضع', 'Konum', 'Posición'),
  failed: localizedText(
    'Das lässt sich hier nicht abspielen.',
    'This can’t be played here.',
    'Ceci ne peut pas être lu ici.',
    'لا يمكن تشغيل هذا هنا.',
    'Bu burada oynatılamıyor.',
    'Esto no se puede reproducir aquí.',
  ),
  fullscreen: localizedText('Vollbild', 'Full screen', 'Plein écran', 'ملء الشاشة', 'Tam ekran', 'Pantalla completa'),
} satisfies Record<string, LocalizedText>;
