/** The outline of the news that are on their way, so that they do not push anything around when they come. */
import type { ReactNode } from "react";
import "./news-skeleton.css";

export function NewsSkeleton(): ReactNode {
  return (
    <div className="news-skeleton" data-testid="loader" aria-busy="true">
      <SkeletonPost />
      <SkeletonPost />
    </div>
  );
}

function SkeletonPost(): ReactNode {
  return (
    <div className="news-skeleton-post">
      <div />
      <div />
      <div />
      <div />
    </div>
  );
}
