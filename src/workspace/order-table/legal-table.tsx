import { legalParticipants } from '../../model/order-table/legal-participants';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { LegalRelationMap } from '../../tools';
import { requestBack } from '../../ui/overlay/layers';
import type { WorkspacePageProps } from '../page-props';

interface LegalTableProps extends Pick<WorkspacePageProps, 'root' | 'preview' | 'backActionRef'> {
  module: ElementRef;
}

/** The legal module has no table: its map stands in that place. */
export function LegalTable({ root, preview, backActionRef, module }: LegalTableProps) {
  const scope = elementKey(module);
  return (
    <div data-juvra-order inert={preview}>
      <LegalRelationMap
        // Only what isn't a preview any more reads the case.
        key={`${scope}:${preview}`}
        scope={scope}
        participants={legalParticipants(root)}
        preview={preview}
        backActionRef={backActionRef}
        onReturn={() => void requestBack()}
      />
    </div>
  );
}
