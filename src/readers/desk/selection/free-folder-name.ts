/** The first free name for a new folder: "Ordner", "Ordner 2" and so on. */
export function freeFolderName(label: string, used: readonly string[]): string {
  let name = label;
  for (let number = 2; used.includes(name); number += 1) name = `${label} ${number}`;
  return name;
}
