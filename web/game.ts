import "../src/main.ts";
