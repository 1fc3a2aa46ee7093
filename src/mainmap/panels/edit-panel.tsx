import { clamp } from '../../base/clamp';
import { httpUrlOrEmpty } from '../../base/web-address';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { entryRef, findElement } from '../../model/edit/element-index';
import { elementDisplayName } from '../../model/edit/naming';
import { formText, hasFixedText } from '../../model/element/text/element-text';
import { type ElementPresentation, elementPresentationOf } from '../../model/records/element-presentation';
import { LONGEST_BODY } from '../../model/records/limits';
import { useLocale } from '../../shell/language/locale';
import { ElementDesignSurface } from '../../ui/design';
import { CheckField } from '../../ui/fields/check-field';
import { FinishedInput } from '../../ui/fields/finished-input';
import { NumberInput } from '../../ui/fields/number-input';
import { PanelField } from '../../ui/fields/panel-field';
import { NameInput, TextArea, TextInput } from '../../ui/fields/text-input';
import { appearanceOf } from '../camera/map-metrics';
import { openItem } from '../items/find-item';
import { openPanel } from '../operations/places/panels';
import { enterInteriorLink, openInteriorLink, setNodeCrop } from '../operations/tiles/open-element';
import { requestImage } from '../operations/tiles/order-design';
import { patchItem, renameItem } from '../operations/tiles/patch-item';
import { setCoverFromUrl } from '../operations/tiles/set-cover';
import { deleteNode, openElementPanel, transferItem } from '../operations/tiles/transfer';
import { useMap, useMapState } from '../state/map-context';
import { EditorialCoverPicker } from './editorial-cover-picker';
import { PanelFooter } from './panel-footer';
import { TagPicker } from './source/tag-picker';

/** What an element is, how important, and how it looks. */
export function EditPanel() {
  const { node, board } = useMapState(openItem) ?? {};
  return node && board ? <ElementFields key={node.id} node={node} board={board} /> : null;
}

const HIGHEST_RANK = 1000;

function ElementFields({ node, board }: { node: BoardNode; board: BoardDocument }) {
  const map = useMap();
  const { p, locale } = useLocale();
  /** Another window may have moved it to another board while the panel is open. */
  const isHere = useMapState((_state, host) => host.board.id === board.id);
  const isNested = useMapState((_state, { trail }) => trail.length > 1);
  const presentation = elementPresentationOf(node);
  const patch = (changes: Partial<BoardNode>) => patchItem(map, { node, board }, changes);
  /** From the newest version: another field may have changed it at the same time. */
  const present = (changes: Partial<ElementPresentation>) => {
    const newest = findElement(map.host().getRoot(), entryRef({ node, board }))?.node ?? node;
    patch({ elementPresentation: { ...elementPresentationOf(newest), ...changes } });
  };
  return (
    <>
      <PanelField label={p(MAP_LABELS.name)}>
        <NameInput
          maxLength={120}
          readOnly={node.locked}
          value={translatedTitle(elementDisplayName(node, board), locale)}
          onChange={(name) => (isHere ? renameItem(map, node, name) : patch({ text: name }))}
        />
      </PanelField>
      <PanelField label={<span lang="de">Inhalt</span>}>
        <TextArea
          rows={4}
          maxLength={LONGEST_BODY}
          readOnly={hasFixedText(node)}
          value={formText(node, locale)}
          onChange={(body) => patch({ body })}
        />
      </PanelField>
      <PanelField label={p(SEARCH_PANEL_TEXTS.link)}>
        <FinishedInput
          type="url"
          dir="ltr"
          maxLength={2000}
          stored={node.url}
          isTyping={() => true}
          onFinish={(text) => {
            const url = text.trim();
            if (!url || httpUrlOrEmpty(url)) patch({ url });
          }}
        />
      </PanelField>
      <PanelField label={p(SEARCH_PANEL_TEXTS.tags)}>
        <TextInput maxLength={1000} value={node.tags} onChange={(tags) => patch({ tags })} />
      </PanelField>
      <TagPicker value={node.tags} onChange={(tags) => patch({ tags })} />
      <PanelField label={p(SEARCH_PANEL_TEXTS.priority)} hint={p(SEARCH_PANEL_TEXTS.priorityReason)}>
        <TextInput
          maxLength={500}
          value={presentation.introPriority ?? ''}
          onChange={(introPriority) => present({ introPriority })}
        />
      </PanelField>
      <CheckField
        label={p(SEARCH_PANEL_TEXTS.priority)}
        hint={p(SEARCH_PANEL_TEXTS.priorityMark)}
        checked={node.priority}
        onChange={(priority) => patch({ priority })}
      />
      <PanelField label={`${p(SEARCH_PANEL_TEXTS.priority)} · 0–1000`} hint={p(SEARCH_PANEL_TEXTS.priorityRank)}>
        <NumberInput
          value={presentation.priorityRank ?? (node.priority ? 100 : 0)}
          onChange={(rank) => present({ priorityRank: clamp(Math.round(rank ?? 0), 0, HIGHEST_RANK) })}
        />
      </PanelField>
      {isHere && (
        <>
          <EditorialCoverPicker onChoose={(image, title) => setCoverFromUrl(map, image, title)} />
          <ElementLooks node={node} />
          <PanelFooter>
            {isNested && (
              <button
                type="button"
                className="k-button"
                onClick={() => transferItem(map, node.id, `${map.host().rootBoard.id}|inner`)}
              >
                {p(SEARCH_PANEL_TEXTS.remove)}
              </button>
            )}
            <button type="button" className="k-button danger" onClick={() => deleteNode(map, node.id)}>
              {p(SEARCH_PANEL_TEXTS.delete)}
            </button>
          </PanelFooter>
        </>
      )}
    </>
  );
}

function ElementLooks({ node }: { node: BoardNode }) {
  const map = useMap();
  const host = useMapState((_state, props) => props);
  const { tileScale } = useMapState(appearanceOf);
  const { board, canUndo, canRedo, onUndo, onRedo } = host;
  return (
    <ElementDesignSurface
      {...{ board, node, tileScale, canUndo, canRedo, onUndo, onRedo }}
      root={host.rootBoard}
      flexible={false}
      onPatch={(changes) => host.onPatch(node.id, changes)}
      onCrop={(crop, span) => setNodeCrop(map, node.id, crop, span)}
      onImage={(kind, nodeId = node.id) => requestImage(map, { kind, nodeId })}
      onMove={() => openElementPanel(map, 'move', node.id)}
      onCreate={() => openPanel(map, 'add')}
      onInteriorMap={() => enterInteriorLink(map, node.id)}
      onInteriorLink={() => openInteriorLink(map, node.id)}
    />
  );
}
