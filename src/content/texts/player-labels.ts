import { type LocalizedText, localizedText } from '../../base/languages';

export const PLAYER_LABELS = {
  play: localizedText('Abspielen', 'Play', 'Lire', 'تشغيل', 'Oynat', 'Reproducir'),
  pause: localizedText('Anhalten', 'Pause', 'Pause', 'إيقاف مؤقت', 'Duraklat', 'Pausar'),
  position: localizedText('Stelle', 'Position', 'Position', 'الموضع', 'Konum', 'Posición'),
  fullscreen: localizedText(
    'Ganzer Bildschirm',
    'Full screen',
    'Plein écran',
    'ملء الشاشة',
    'Tam ekran',
    'Pantalla completa',
  ),
} satisfies Record<string, LocalizedText>;
