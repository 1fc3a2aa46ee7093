import { type LocalizedText, localizedText, sameText } from '../../../../base/languages';

/** Labels of the person's profile on the map. */
export const PROFILE_LABELS = {
  kicker: sameText('Me'),
  name: localizedText('Dein Profil', 'Your profile', 'Ton profil', 'ملفك الشخصي', 'Profilin', 'Tu perfil'),
  body: localizedText(
    'Zeig Bilder, Filme und PDFs, die zu dir gehören.',
    'Show pictures, films and PDFs that belong to you.',
    'Montre des images, des films et des PDF qui te ressemblent.',
    'اعرض الصور والأفلام وملفات PDF التي تعبّر عنك.',
    'Sana ait resimleri, filmleri ve PDF’leri göster.',
    'Muestra imágenes, películas y PDF que hablan de ti.',
  ),
  choose: localizedText('Auswählen', 'Choose', 'Choisir', 'اختر', 'Seç', 'Elegir'),
  image: localizedText('Bild', 'Picture', 'Image', 'صورة', 'Resim', 'Imagen'),
  video: localizedText('Film', 'Film', 'Film', 'فيلم', 'Film', 'Película'),
  pdf: sameText('PDF'),
  share: localizedText(
    'Profil weitergeben',
    'Share profile',
    'Partager le profil',
    'شارك الملف الشخصي',
    'Profili paylaş',
    'Compartir el perfil',
  ),
  opened: localizedText(
    'Dein Profil liegt zum Weitergeben bereit.',
    'Your profile is ready to be passed on.',
    'Ton profil est prêt à être partagé.',
    'ملفك الشخصي جاهز للمشاركة.',
    'Profilin paylaşılmaya hazır.',
    'Tu perfil está listo para compartir.',
  ),
  error: localizedText(
    'Dein Profil ließ sich nicht weitergeben.',
    'Your profile couldn’t be shared.',
    'Ton profil n’a pas pu être partagé.',
    'تعذّرت مشاركة ملفك الشخصي.',
    'Profilin paylaşılamadı.',
    'No se pudo compartir tu perfil.',
  ),
  private: localizedText(
    'Es bleibt auf diesem Gerät, bis du es weitergibst.',
    'It stays on this device until you share it.',
    'Il reste sur cet appareil tant que tu ne le partages pas.',
    'يبقى على هذا الجهاز إلى أن تشاركه.',
    'Sen paylaşana kadar bu cihazda kalır.',
    'Se queda en este dispositivo hasta que lo compartas.',
  ),
} satisfies Record<string, LocalizedText>;
