/*
 * Shows the preview and all the settings of one element, or the crop editor in their place while
 * its picture is being cropped. Style changes from the rows, presets, symbols and website editor
 * meet in one send function, which turns them into a patch for the host. Name, size, crop, cover
 * choice, moving and interior go directly to the host's own callbacks. The element itself isn't
 * copied into state: edits come back through the node prop, and only the picture being cropped is
 * remembered here.
 */
import { type ReactNode, useState } from 'react';
import { STYLE_PRESETS } from '../../content/looks/card-styles';
import { DESIGN_LABELS as LABELS } from '../../content/texts/design-labels';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { defaultNodeStyle, isEditableNode } from '../../model/board/node-style';
import { translatedTitle } from '../../model/board/shown-title';
import { nodeSpan } from '../../model/board/tile-grid';
import type { BoardNode } from '../../model/board/types';
import { studioStylePatch } from '../../model/canvas/style-patch';
import { elementDisplayName } from '../../model/edit/naming';
import { lastingKey } from '../../model/element/kept-refs';
import { assetUrl } from '../../model/files/board-asset';
import { elementPresentationOf } from '../../model/records/element-presentation';
import { useLocale } from '../../shell/language/locale';
import { tileCrop } from '../crop/tile-crop';
import { PanelField } from '../fields/panel-field';
import { NameInput } from '../fields/text-input';
import { MotifActionButton, MotifIcon } from '../icons/motif-icon';
import { Fold } from '../pieces/fold';
import { ControlRows } from './control-rows';
import { DesignCropEditor } from './design-crop-editor';
import {
  APPEARANCE_CONTROLS,
  EFFECT_CONTROLS,
  PICTURE_CONTROLS,
  ROLE_CONTROLS,
  TYPE_CONTROLS,
} from './element-controls';
import type { ElementDesignSurfaceProps } from './element-design-surface';
import { ElementPreview } from './element-preview';
import { PresetButtons } from './preset-buttons';
import { SpanChoice } from './span-choice';
import { SymbolPicker } from './symbol-picker';
import { LineWebsiteEditor } from './website/line-website-editor';

interface ElementDesignProps extends ElementDesignSurfaceProps {
  node: BoardNode;
  /** Selects another element. */
  picker: ReactNode;
}

export function ElementDesign({ root, board, node, flexible, tileScale, picker, ...host }: ElementDesignProps) {
  const { p, locale } = useLocale();
  /** The picture being cropped; the editor closes when it changes. */
  const [cropped, setCropped] = useState('');
  // Guards three things: the fieldsets are disabled, send does nothing, and the crop editor can't
  // be open.
  const isEditable = isEditableNode(node);
  // Patches replace elementPresentation as a whole, so the callbacks below spread this value and
  // change one part. Choosing a symbol, for example, sends the new motif together with the
  // existing cover and website.
  const presentation = elementPresentationOf(node);
  const { cover } = presentation;
  // A cover takes precedence over the element's own asset.
  const file = assetUrl(cover?.assetId ?? node.assetId, board);
  // The file counts as the picture only if it's a cover or the element is an image. Another kind
  // of element can have an assetId without being shown as a picture. The result also decides
  // whether cropping and the picture filters are offered.
  const picture = cover || node.kind === 'image' ? file : '';
  const crop = tileCrop(node);

  // The host gets the result of studioStylePatch for the current node, not the raw changes. For a
  // protected element the answer is undefined, which the type of onPatch allows as well, so the
  // rows need no special case.
  const send = (changes: Partial<BoardNode>) =>
    isEditable ? host.onPatch(studioStylePatch(node, changes)) : undefined;
  // As constants, these keep their narrowed types inside callbacks, so onCrop can be called in
  // onApply below without another check.
  const { onName, onSize, onCrop, onImage, onMove, onInteriorMap, onInteriorLink } = host;

  // Compares addresses instead of using a flag. If picture A is being cropped and an undo puts B
  // in its place, the two differ and the normal panel returns, so a crop made for A can't be
  // applied to B. This early return has to stay below the hooks, which must run on every render.
  if (picture && cropped === picture && isEditable && onCrop) {
    return (
      <div className="vx-design-panel">
        <DesignCropEditor
          src={picture}
          value={crop}
          span={nodeSpan(node)}
          flexible={flexible}
          tileScale={tileScale}
          onApply={(next, span) => {
            // Closes the editor whatever the host does with the crop.
            setCropped('');
            // The crop and the size go out in one call, even if only one of them has changed.
            onCrop(next, span);
          }}
          onCancel={() => setCropped('')}
        />
      </div>
    );
  }

  // Shared by the ControlRows below: each row reads from the node, and the patch from its write
  // goes through send.
  const rows = { subject: node, onChange: send };
  // The settings are split into two fieldsets with the picker between them. A disabled fieldset
  // disables everything inside it, so with the picker in one of them, nobody could move on from a
  // protected element. Callbacks in the fieldsets that bypass send, such as onName and onSize,
  // rely on this disabling.
  return (
    <div className="vx-design-body">
      <ElementPreview node={node} board={board} tileScale={tileScale} picture={picture} crop={crop} />
      <div className="vx-design-panel">
        {!isEditable && <p role="status">{p(LABELS.protected)}</p>}
        <fieldset className="vx-design-fields" disabled={!isEditable}>
          {onName && (
            <PanelField label={p(MAP_LABELS.name)}>
              <NameInput
                maxLength={120}
                value={translatedTitle(elementDisplayName(node, board), locale)}
                onChange={onName}
              />
            </PanelField>
          )}
          <div className="vx-design-acts">
            {onImage && (
              <MotifActionButton
                name={p(picture ? LABELS.replace : LABELS.cover)}
                motif="image"
                onClick={() => onImage('cover', node.id)}
              />
            )}
            {onCrop && picture && (
              <MotifActionButton name={p(LABELS.crop)} motif="crop" onClick={() => setCropped(picture)} />
            )}
            {onMove && <MotifActionButton name={p(LABELS.move)} motif="move" onClick={onMove} />}
            {cover && (
              <MotifActionButton
                name={p(LABELS.removeCover)}
                motif="reset"
                onClick={() => send({ elementPresentation: { ...presentation, cover: undefined } })}
              />
            )}
          </div>
        </fieldset>
        {picker}
        <fieldset className="vx-design-fields" disabled={!isEditable}>
          {(onInteriorMap || onInteriorLink) && (
            <Fold title={p(LABELS.interior)} startsOpen>
              <div className="vx-design-pair">
                {onInteriorMap && (
                  <button
                    type="button"
                    className="k-button quiet"
                    aria-pressed={Boolean(node.submapId)}
                    onClick={onInteriorMap}
                  >
                    <MotifIcon name="order" />
                    {p(LABELS.interiorMap)}
                  </button>
                )}
                {onInteriorLink && (
                  <button
                    type="button"
                    className="k-button quiet"
                    aria-pressed={Boolean(node.url) && !node.submapId}
                    onClick={onInteriorLink}
                  >
                    <MotifIcon name="link" />
                    {p(LABELS.interiorLink)}
                  </button>
                )}
              </div>
            </Fold>
          )}
          <Fold title={p(LABELS.presets)} startsOpen>
            <PresetButtons onChoose={(name) => send(STYLE_PRESETS[name])} />
          </Fold>
          <Fold title={p(LABELS.appearance)} startsOpen>
            {flexible && onSize && <SpanChoice span={nodeSpan(node)} onChange={onSize} />}
            <ControlRows controls={APPEARANCE_CONTROLS} {...rows} />
          </Fold>
          <Fold title={p(LABELS.typography)}>
            <ControlRows controls={TYPE_CONTROLS} {...rows} />
          </Fold>
          <Fold title={p(LABELS.effects)}>
            <ControlRows controls={picture ? [...EFFECT_CONTROLS, ...PICTURE_CONTROLS] : EFFECT_CONTROLS} {...rows} />
          </Fold>
          <Fold title={p(LABELS.symbols)}>
            <SymbolPicker
              chosen={presentation.motif}
              onChoose={(motif) => send({ elementPresentation: { ...presentation, motif } })}
            />
          </Fold>
          <LineWebsiteEditor
            node={node}
            name={lastingKey(root, { boardId: board.id, nodeId: node.id })}
            onChange={(lineWebsite) => send({ elementPresentation: { ...presentation, lineWebsite } })}
          />
          <div className="vx-design-end">
            <ControlRows controls={ROLE_CONTROLS} {...rows} />
            <button type="button" className="k-button quiet" onClick={() => send(defaultNodeStyle)}>
              <MotifIcon name="reset" />
              {p(LABELS.reset)}
            </button>
          </div>
        </fieldset>
      </div>
    </div>
  );
}
