/** The runs of characters by which two texts differ; none when they are equal. */
export function getStrDiff(a?: string | null, b?: string | null): string[] {
  const [first, second] = [a ?? "", b ?? ""];
  const [longer, shorter] = first.length > second.length ? [first, second] : [second, first];
  const runs: string[] = [];
  let run = "";
  let matched = 0;
  const closeRun = () => {
    if (run) runs.push(run);
    run = "";
  };
  for (const char of longer.split("")) {
    if (char === shorter[matched]) {
      closeRun();
      matched += 1;
    } else run += char;
  }
  closeRun();
  if (shorter.length - matched >= 2) runs.push(shorter.slice(matched));
  return runs;
}
