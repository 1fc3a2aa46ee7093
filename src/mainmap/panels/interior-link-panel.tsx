import { type FormEvent, useState } from 'react';
import { localizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { httpUrlOrEmpty } from '../../base/web-address';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { countedElements } from '../../content/texts/kinds/counted-elements';
import { WORDS } from '../../content/texts/words';
import { nodesById } from '../../model/board/board-path';
import { isEditableNode } from '../../model/board/node-style';
import { lastingKey } from '../../model/element/kept-refs';
import { leadToWebsite } from '../../model/removing/lead-to-website';
import { contentsLostWith } from '../../model/removing/removed-orders';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { FormFoot } from '../../ui/fields/form-foot';
import { PanelField } from '../../ui/fields/panel-field';
import { forgetForm } from '../../ui/fields/use-kept-form';
import { useKeptState } from '../../ui/fields/use-kept-state';
import { Dialog } from '../../ui/overlay/dialog';
import { say } from '../operations/say';
import { useMap, useMapState } from '../state/map-context';

const TEXTS = {
  check: localizedText(
    'Prüfe die Adresse. Sie beginnt mit https://',
    'Check the address. It begins with https://',
    'Vérifie l’adresse. Elle commence par https://',
    'تحقّق من العنوان. يبدأ بـ https://',
    'Adresi kontrol et. https:// ile başlar',
    'Revisa la dirección. Empieza por https://',
  ),
  question: localizedText(
    'Den Inhalt durch die Website ersetzen?',
    'Replace the content with the website?',
    'Remplacer le contenu par le site ?',
    'هل تريد أن يحل الموقع محل المحتوى؟',
    'İçerik siteyle değiştirilsin mi?',
    '¿Reemplazar el contenido por la web?',
  ),
  inside: localizedText(
    'Darin: {elements}. Das wird gelöscht.',
    'Inside: {elements}. This will be deleted.',
    'À l’intérieur : {elements}. Tout sera supprimé.',
    'في الداخل: {elements}. سيُحذف ذلك كله.',
    'İçinde: {elements}. Silinecek.',
    'Dentro: {elements}. Se eliminará todo.',
  ),
  replace: localizedText('Ersetzen', 'Replace', 'Remplacer', 'استبدال', 'Değiştir', 'Reemplazar'),
  keep: localizedText('Behalten', 'Keep', 'Garder', 'الاحتفاظ به', 'Sakla', 'Conservar'),
};

/** Lets an element lead to a web site in place of an order of its own. */
export function InteriorLinkPanel() {
  const map = useMap();
  const { p, locale } = useLocale();
  const board = useMapState((_state, host) => host.board);
  const node = useMapState(({ panelNodeId }) => nodesById(board.nodes).get(panelNodeId ?? ''));
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const form = `inner-website:${node && lastingKey(root, { boardId: board.id, nodeId: node.id })}`;
  const [address, setAddress] = useKeptState(form, node?.url ?? '');
  const [isWrong, setIsWrong] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  if (!isEditableNode(node)) return null;
  const inside = contentsLostWith(board, [{ boardId: board.id, nodeId: node.id }]).length;

  const close = () => map.store.setState({ toolPanel: null });
  const save = () => {
    setIsAsking(false);
    const ref = { boardId: board.id, nodeId: node.id };
    if (!changeProject(map.host(), (root) => leadToWebsite(root, ref, httpUrlOrEmpty(address)))) return;
    forgetForm(form);
    close();
    say(DESIGN_LABELS.applied);
  };
  const submit = (event: FormEvent) => {
    event.preventDefault();
    const isUsable = httpUrlOrEmpty(address) !== '';
    setIsWrong(!isUsable);
    if (!isUsable) return;
    if (inside > 0) setIsAsking(true);
    else save();
  };
  return (
    <form className="k-form" noValidate onSubmit={submit}>
      <PanelField label="Website URL" wrong={isWrong ? p(TEXTS.check) : undefined}>
        <input
          type="url"
          required
          dir="ltr"
          placeholder="https://"
          data-autofocus
          value={address}
          onChange={(event) => setAddress(event.target.value)}
        />
      </PanelField>
      <FormFoot
        save={p(WORDS.save)}
        onBack={() => {
          forgetForm(form);
          close();
        }}
      />
      <Dialog
        open={isAsking}
        onClose={() => setIsAsking(false)}
        title={p(TEXTS.question)}
        footer={
          <>
            <button type="button" className="k-button" data-autofocus onClick={() => setIsAsking(false)}>
              {p(TEXTS.keep)}
            </button>
            <button type="button" className="k-button danger" onClick={save}>
              {p(TEXTS.replace)}
            </button>
          </>
        }
      >
        <p>{fillText(p(TEXTS.inside), { elements: countedElements(inside, locale) })}</p>
      </Dialog>
    </form>
  );
}
