import { useLayoutEffect, useRef } from 'react';
import { changeParameter } from '../../model/blocks/change-parameter';
import { getBlock } from '../../model/blocks/registry';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import type { PlainValue } from '../../model/graph/operation';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../pieces/fold';
import { ReminderTimeField } from '../reminder-time-field';
import { connectedNames } from './connected-names';
import { describeFormulaFault } from './describe-trouble';
import { resultLines } from './format-value';
import { type BlockAction, FunctionControls } from './function-controls';
import { ParameterField } from './parameter-field';
import { FUNCTION_TILE_TEXTS as TEXTS } from './texts';

export interface FunctionEditorProps {
  node: BoardNode;
  /** The board that holds the element. */
  board: BoardDocument;
  root: BoardDocument;
  patch: (changes: Partial<BoardNode>) => void;
  run: (nodeId: string, action: BlockAction) => void;
  busy?: boolean;
}

/** Blocks that use the time of their element. */
const TIMED = new Set(['appointment', 'reminder', 'repeat']);

/** The formats that blocks read from files. */
const FORMAT_OF_NAME = /\.(csv|json)$/i;

/** A block with all its parameters. */
export function FunctionEditor({ node, board, root, patch, run, busy }: FunctionEditorProps) {
  const { p, locale } = useLocale();
  // The block may have run while a file was being read.
  const newest = useRef(node);
  useLayoutEffect(() => {
    newest.current = node;
  }, [node]);

  const { operation } = node;
  if (!operation) return null;
  const { type, params, outputs, basis = 'computed' } = operation;
  const block = getBlock(type);
  if (!block) return <p>{`${p(TEXTS.error)} · ${type}`}</p>;

  // After a run, the result may say it already.
  const isSaid = operation.error?.startsWith('formula');
  const formulaFault = isSaid ? undefined : describeFormulaFault(String(params.formula ?? ''), locale);

  const set = (key: string, value: PlainValue, fileName = ''): boolean => {
    const current = newest.current.operation;
    if (!current) return false;
    try {
      const operation = changeParameter(current, key, value);
      const format = FORMAT_OF_NAME.exec(fileName)?.[1]?.toLowerCase();
      patch({ operation: format ? changeParameter(operation, 'format', format) : operation });
      return true;
    } catch {
      return false;
    }
  };

  return (
    <>
      <FunctionControls node={node} board={board} run={run} busy={busy} />
      <fieldset className="vx-function-fields" disabled={node.locked}>
        {block.fields.map((field) => (
          <ParameterField
            key={field.key}
            field={field}
            value={params[field.key]}
            fault={field.key === 'formula' ? formulaFault : undefined}
            onSet={(value, fileName) => set(field.key, value, fileName)}
          />
        ))}
        {TIMED.has(type) && <ReminderTimeField {...{ root, board, node, patch }} onTime={() => {}} />}
      </fieldset>
      {outputs.out !== undefined && (
        <Fold className="vx-function-result" title={p(TEXTS.output)} note={`· ${p(TEXTS[basis])}`} isText>
          <pre dir="auto">{connectedNames(board, operation, locale) ?? resultLines(outputs, locale).join('\n')}</pre>
        </Fold>
      )}
    </>
  );
}
