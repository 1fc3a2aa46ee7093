/*
 * Renders the rows that `tableRows` reads from the node, with `isWhole` handed on to it. Rows and
 * cells are keyed by position, as their texts may repeat.
 */
import { tableRows } from './card-content';
import type { NodeCardProps } from './card-props';

export function TableCard({ node, isWhole }: NodeCardProps) {
  return (
    <div className="vx-table-wrap">
      <table dir="auto">
        <tbody>
          {tableRows(node, isWhole).map((cells, row) => (
            <tr key={row}>
              {cells.map((cell, column) => (
                <td key={column}>{cell}</td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
