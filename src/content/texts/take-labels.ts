import { localizedText } from '../../base/languages';

export const TAKE_LABEL = localizedText(
  'Zu meinen Elementen nehmen',
  'Add to my elements',
  'Ajouter à mes éléments',
  'أضف إلى عناصري',
  'Öğelerime ekle',
  'Añadir a mis elementos',
);

export const TAKEN_LABEL = localizedText(
  'Liegt bei deinen Elementen',
  'In your elements',
  'Se trouve parmi tes éléments',
  'موجود بين عناصرك',
  'Öğelerinin arasında',
  'Está entre tus elementos',
);

/** A package that is picked again changes nothing, even if it's a newer one. */
export const INSTALLED_BEFORE = localizedText(
  'Dieses Paket ist schon installiert. Für eine neue Fassung entferne es zuerst.',
  'This package is installed already. For a new version, remove it first.',
  'Ce paquet est déjà installé. Pour une nouvelle version, retire-le d’abord.',
  'هذه الحزمة مثبتة بالفعل. للحصول على نسخة جديدة أزلها أولًا.',
  'Bu paket zaten kurulu. Yeni bir sürüm için önce onu kaldır.',
  'Este paquete ya está instalado. Para una versión nueva, quítalo primero.',
);
