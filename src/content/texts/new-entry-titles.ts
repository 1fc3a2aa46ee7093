import { localizedText as t } from '../../base/languages';
import type { StandardOrderKey } from '../categories/standard-order-keys';

const ENTRY = t('Neuer Eintrag', 'New entry', 'Nouvelle entrée', 'إدخال جديد', 'Yeni kayıt', 'Nueva entrada');

/** What the form of a list makes. */
export const NEW_ENTRY_TITLES = {
  inbox: ENTRY,
  notes: t('Neue Notiz', 'New note', 'Nouvelle note', 'ملاحظة جديدة', 'Yeni not', 'Nueva nota'),
  tasks: t('Neue Aufgabe', 'New task', 'Nouvelle tâche', 'مهمة جديدة', 'Yeni görev', 'Nueva tarea'),
  calendar: t('Neuer Termin', 'New appointment', 'Nouveau rendez-vous', 'موعد جديد', 'Yeni randevu', 'Nueva cita'),
  projects: t('Neues Projekt', 'New project', 'Nouveau projet', 'مشروع جديد', 'Yeni proje', 'Nuevo proyecto'),
  collections: t(
    'Neue Sammlung',
    'New collection',
    'Nouvelle collection',
    'مجموعة جديدة',
    'Yeni koleksiyon',
    'Nueva colección',
  ),
  knowledge: ENTRY,
  files: ENTRY,
  media: ENTRY,
  links: t('Neuer Link', 'New link', 'Nouveau lien', 'رابط جديد', 'Yeni bağlantı', 'Nuevo enlace'),
  contacts: t('Neuer Kontakt', 'New contact', 'Nouveau contact', 'جهة اتصال جديدة', 'Yeni kişi', 'Nuevo contacto'),
  messages: t('Neue Nachricht', 'New message', 'Nouveau message', 'رسالة جديدة', 'Yeni mesaj', 'Nuevo mensaje'),
  apps: ENTRY,
  finance: t('Neuer Betrag', 'New amount', 'Nouveau montant', 'مبلغ جديد', 'Yeni tutar', 'Nuevo importe'),
  inventory: t('Neuer Gegenstand', 'New item', 'Nouvel objet', 'غرض جديد', 'Yeni eşya', 'Nuevo objeto'),
  places: t('Neuer Ort', 'New place', 'Nouveau lieu', 'مكان جديد', 'Yeni yer', 'Nuevo lugar'),
} satisfies Record<StandardOrderKey, unknown>;
