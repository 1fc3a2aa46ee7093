import { localizedText } from '../../base/languages';
import { SITE_ORIGIN } from '../../content/settings';
import { loadableUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { hasNativeBridge } from '../../shell/native/bridge';
import { readPrivatePeople } from '../../shell/private-people';
import { Icon } from '../../ui/icons/icon';
import { Row } from '../../ui/pieces/row';
import { openWebsite } from '../operations/places/websites';
import { useMap } from '../state/map-context';

const TEXTS = {
  saved: localizedText(
    'Gespeicherte Kontakte',
    'Saved contacts',
    'Contacts enregistrés',
    'جهات الاتصال المحفوظة',
    'Kayıtlı kişiler',
    'Contactos guardados',
  ),
  about: localizedText(
    'Mit deinem Korvo-Konto kannst du anderen Nutzern direkt schreiben.',
    'Use your Korvo account to message other users.',
    'Avec ton compte Korvo, tu peux écrire directement aux autres.',
    'يمكنك بحسابك في Korvo أن تراسل الآخرين مباشرة.',
    'Korvo hesabınla diğer kullanıcılara doğrudan yazabilirsin.',
    'Con tu cuenta de Korvo puedes escribir directamente a otras personas.',
  ),
  open: localizedText(
    'Messenger öffnen',
    'Open Messenger',
    'Ouvrir Messenger',
    'افتح Messenger',
    'Messenger’ı aç',
    'Abrir Messenger',
  ),
};

/** The way to the messenger on the maker's site. */
export function MessengerEntry() {
  const map = useMap();
  const { p, link } = useLocale();
  const address = SITE_ORIGIN + link('/messenger');
  return (
    <>
      <h3 className="k-h4">Korvo Messenger</h3>
      <p>{p(TEXTS.about)}</p>
      <a
        className="k-button main"
        href={loadableUrl(address)}
        target="_blank"
        rel="noopener noreferrer"
        onClick={(event) => {
          if (!hasNativeBridge()) return;
          event.preventDefault();
          void openWebsite(map, address);
        }}
      >
        {p(TEXTS.open)} <Icon name="open" size={20} />
      </a>
    </>
  );
}

/** The same, below the people whom the messenger knows. */
export function ContactsEntry() {
  const { p } = useLocale();
  const people = readPrivatePeople();
  return (
    <>
      {people.length > 0 && (
        <section aria-label={p(TEXTS.saved)}>
          <h3 className="k-h4">{p(TEXTS.saved)}</h3>
          <ul className="k-list">
            {people.map(({ id, name }) => (
              <Row key={id} title={name} />
            ))}
          </ul>
        </section>
      )}
      <MessengerEntry />
    </>
  );
}
