import { storedDates } from '../../model/board/stored-dates';
import type { BoardNode, NodeKind } from '../../model/board/types';
import { NODE_SHAPES } from '../../model/board/vocabulary';
import { assetUrl } from '../../model/files/board-asset';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { nodeBoxStyle } from '../../ui/cards/box-style';
import { ConceptGlyph } from '../../ui/cards/concept-art';
import { NodeCard } from '../../ui/cards/node-card';
import { StudioPackArt } from '../../ui/cards/pack-art';
import { listSymbols } from '../../ui/cards/symbols';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { useSampleStudio } from '../samples/use-sample-studio';
import { Specimen, useSample } from '../specimen';

export function Cards() {
  const sampleText = useSample();
  const { p } = useLocale();
  const { board } = useSampleStudio();
  const shape = board.nodes.find(({ id }) => id === 'shape')!;
  const photo = board.nodes.find(({ id }) => id === 'photo')!;
  const elements = board.nodes.filter(({ operation }) => !operation);
  const plain = elements.filter(({ elementPresentation }) => !elementPresentation?.studio);
  const designed = elements.filter((node) => !plain.includes(node));
  return (
    <>
      <Specimen wide id="cards" title={sampleText('Karten der Elemente', 'بطاقات العناصر')}>
        <div className="cards">
          {plain.map((node) => (
            <figure key={node.id} className={node.kind === 'table' ? 'wide' : undefined}>
              <Card node={node} />
              <figcaption>{node.id}</figcaption>
            </figure>
          ))}
          <figure>
            <Card node={{ ...photo, text: 'Urlaub 014.jpg', assetId: 'gone' }} />
            <figcaption>{sampleText('Bild, dessen Datei fehlt', 'صورة فُقد ملفها')}</figcaption>
          </figure>
        </div>
      </Specimen>
      <Specimen wide id="packs" title={sampleText('Gestaltete Elemente', 'عناصر مصممة')}>
        <div className="cards">
          {designed.flatMap((node) =>
            (['tile', 'reel'] as const).map((mode) => (
              <figure key={node.id + mode}>
                <StudioPackArt node={node} mode={mode} mediaSrc={resolveAssetUrl(assetUrl(node.assetId, board))} />
                <figcaption>{`${node.id} · ${mode}`}</figcaption>
              </figure>
            )),
          )}
        </div>
      </Specimen>
      <Specimen wide id="outlines" title={sampleText('Alle Formen', 'كل الأشكال')}>
        <div className="cards shapes">
          {NODE_SHAPES.map((name) => (
            <figure key={name}>
              <Card node={{ ...shape, id: name, shape: name, text: '' }} />
              <figcaption>{name}</figcaption>
            </figure>
          ))}
        </div>
      </Specimen>
      <Specimen wide id="glyphs" title={sampleText('Begriffe', 'مفاهيم')}>
        <div className="flow">
          {GLYPHS.map(([kind, state]) => (
            <figure key={kind + state}>
              <ConceptGlyph kind={kind} state={state} />
              <figcaption>{`${kind} ${state}`}</figcaption>
            </figure>
          ))}
        </div>
      </Specimen>
      <Specimen wide id="symbols" title={sampleText('Symbole', 'رموز')}>
        <div className="symbols">
          {listSymbols().map(({ key, title }) => (
            <figure key={key} data-symbol-key={key}>
              <MotifIcon name={key} />
              <figcaption>{p(title)}</figcaption>
            </figure>
          ))}
        </div>
      </Specimen>
    </>
  );
}

const GLYPHS = [
  ['demut', ''],
  ['demut', 'revision'],
  ['pruefung', ''],
  ['pruefung', 'connected'],
  ['geduld', 'ready'],
  ['beziehung', 'disconnected'],
  ['drift', 'within'],
  ['drift', 'drift'],
] as const;

const BARE: ReadonlySet<NodeKind> = new Set(['frame', 'shape', 'symbol']);

/** A card in its box, as in the line. */
function Card({ node }: { node: BoardNode }) {
  const { locale } = useLocale();
  const { board, onPatch } = useSampleStudio();
  const { background, border, color } = nodeBoxStyle(node);
  const isDrawn = node.kind === 'shape' || node.kind === 'symbol';
  return (
    <div
      className={BARE.has(node.kind) ? 'k-node bare' : 'k-node'}
      data-kind={node.kind}
      style={isDrawn ? { color } : { background, border, color }}
    >
      <NodeCard
        node={node}
        board={board}
        locale={locale}
        selected
        dates={storedDates(node)}
        onPatch={(changes) => onPatch(node.id, changes)}
        onOpenMap={() => {}}
      />
    </div>
  );
}
