import { type LocalizedText, localizedText } from '../../base/languages';

/** What to say when the project can't take a change, by the code of the refusal. Add codes that a person can meet. */
export const REFUSAL_TEXTS: Readonly<Record<string, LocalizedText>> = {
  limit: localizedText(
    'Das passt nicht mehr hinein. Lege es in eine andere Ordnung oder entferne etwas.',
    'There is no room left for this. Put it somewhere else or remove something.',
    'Il n’y a plus de place ici. Range-le ailleurs ou retire quelque chose.',
    'لم يعد هنا متسع. ضعه في مكان آخر أو أزل شيئًا.',
    'Buraya artık sığmıyor. Başka bir yere koy veya bir şey kaldır.',
    'Ya no cabe aquí. Ponlo en otro lugar o quita algo.',
  ),
  'element-capacity': localizedText(
    'Dieses Projekt ist voll. Entferne etwas oder beginne ein neues.',
    'This project is full. Remove something or start a new one.',
    'Ce projet est plein. Retire quelque chose ou commence-en un nouveau.',
    'هذا المشروع ممتلئ. أزل شيئًا أو ابدأ مشروعًا جديدًا.',
    'Bu proje dolu. Bir şey kaldır veya yeni bir proje başlat.',
    'Este proyecto está lleno. Quita algo o empieza uno nuevo.',
  ),
  locked: localizedText(
    'Dieses Element ist fixiert. Löse es zuerst.',
    'This element is locked. Unlock it first.',
    'Cet élément est verrouillé. Déverrouille-le d’abord.',
    'هذا العنصر مثبّت. ألغِ تثبيته أولًا.',
    'Bu öğe kilitli. Önce kilidini aç.',
    'Este elemento está bloqueado. Desbloquéalo primero.',
  ),
  'document-changed': localizedText(
    'Inzwischen ist ein anderes Projekt geöffnet. Hier wurde nichts geändert.',
    'Another project is open by now. Nothing was changed here.',
    'Un autre projet est ouvert entre-temps. Rien n’a été modifié ici.',
    'فُتح مشروع آخر في هذه الأثناء. لم يتغير شيء هنا.',
    'Bu arada başka bir proje açıldı. Burada hiçbir şey değişmedi.',
    'Entretanto se abrió otro proyecto. Aquí no ha cambiado nada.',
  ),
};

export const OTHER_REFUSAL = localizedText(
  'Diese Angabe kann das Projekt nicht aufnehmen. Es bleibt, wie es war.',
  'The project can’t take this value. It stays as it was.',
  'Le projet ne peut pas accepter cette valeur. Il reste inchangé.',
  'لا يمكن للمشروع قبول هذه القيمة. يبقى كما كان.',
  'Proje bu değeri alamıyor. Olduğu gibi kalıyor.',
  'El proyecto no admite este dato. Se queda como estaba.',
);
