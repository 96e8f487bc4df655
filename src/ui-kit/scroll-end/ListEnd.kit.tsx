/*
 * Shows the end of a list while a page loads and after a failure, where a button offers another
 * try.
 */
import { ListEnd } from "./ListEnd";

export const title = "End of a list that loads in pages";

const loadMore = () => undefined;

export default function ListEnds() {
  return (
    <>
      <ListEnd hasMore isLoading error={null} loadMore={loadMore} />
      <ListEnd hasMore isLoading={false} error={new Error("Not reached")} loadMore={loadMore} />
    </>
  );
}
